import type { Texts } from '../web'

const follow = {
  title: '添加福利官',
  parts: [['', '首次添加禾岚栖町福利官，领10元无门槛券。演示商店没有接入企业微信。'] as [string, string]],
}

const texts: Texts = {
  '/pic/licence/supplier.svg': { title: '公司资质', parts: [['', '演示商店没有经营资质可供展示。']] },
  '/h5/uniappImage/order/paySuccessPages1.png': follow,
  '/h5/uniappImage/order/paySuccessPages2.png': follow,
  '/h5/uniappImage/order/paySuccessPages3.png': follow,
}

export default texts
