import type { Demos } from '@/host'

export default {
  addressList: { 管理: 'isLogin=1', 选择: 'isLogin=1&source=1' },
  addressEdit: 'isLogin=1',
  // The checkout hands over the list: by link it is empty.
  ztAddressList: '',
} satisfies Demos
