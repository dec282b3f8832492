import type { Demos } from '@/host'

export default {
  addressList: { 管理: 'isLogin=1', 选择: 'isLogin=1&source=1' },
  addressEdit: 'isLogin=1',
  // The checkout passes in the stores, so the list is empty when opened by link.
  ztAddressList: '',
} satisfies Demos
