/*
 * Gives the demo queries; `addressList` has two states, and `source=1` selects choosing.
 */
import type { Demos } from '@/host'

export default {
  addressList: { 管理: 'isLogin=1', 选择: 'isLogin=1&source=1' },
  addressEdit: 'isLogin=1',
  ztAddressList: { '空：内容由提交订单页传入': '' },
} satisfies Demos
