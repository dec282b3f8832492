/*
 * Names the address pages for the event log, without window titles.
 */
import type { PageRow } from '@/host'

export default {
  addressList: { name: '我的地址' },
  addressEdit: { name: '编辑地址' },
  ztAddressList: { name: '自提列表' },
} satisfies Record<string, PageRow>
