/*
 * Gives texts for image URLs, which `web.ts` collects through its glob and has drawn as pictures.
 */
import type { Texts } from '../web'

/**
 * Without the cast the part would be inferred as `string[]`, which is no tuple of heading and
 * text.
 */
const follow = {
  title: '添加福利官',
  parts: [['', '首次添加禾岚栖町福利官，领10元无门槛券。演示商店没有接入企业微信。'] as [string, string]],
}

const texts: Texts = {
  '/pic/licence/supplier.svg': {
    title: '公司资质',
    subtitle: '供应商资质展示',
    art: 'shield',
    parts: [
      ['供应商资质', '正式商店在此展示供应商的资质图片。', 'scroll'],
      ['使用范围', '资质图片仅用于在平台展示。', 'locked'],
      ['演示说明', '演示商店没有经营资质可供展示。', 'light-bulb'],
    ],
  },
  '/h5/uniappImage/order/paySuccessPages1.png': follow,
  '/h5/uniappImage/order/paySuccessPages2.png': follow,
  '/h5/uniappImage/order/paySuccessPages3.png': follow,
}

export default texts
