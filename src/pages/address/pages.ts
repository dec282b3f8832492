import type { PageRow } from '@/host'

export default {
  addressList: {},
  addressEdit: {},
  ztAddressList: {},
} satisfies Record<string, PageRow>
