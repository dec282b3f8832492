import type { PageRow } from '@/host'

export default {
  verificationCodePages: {},
  bindPhoneNumberPages: {},
  officialAccount: {},
  accountLoginpages: {},
  'component/getH5Code': {},
} satisfies Record<string, PageRow>
