import { settings } from '../../settings'
import type { PictureTexts } from './types'

/** The guide to the shopping card, in the order of its sections. */
export default {
  company: {
    path: 'cardGuide/company.png',
    title: '公司简介',
    subtitle: settings.slogan,
    art: 'office-building',
    parts: [['禾岚栖町', '商品从保税仓发货，或从海外直邮。支持禾岚购物卡、提货券、电子卡、积分等支付。']],
  },
  card: {
    path: 'cardGuide/card.png',
    title: '预付卡',
    subtitle: '充入余额，下单抵扣',
    art: 'credit-card',
    parts: [
      ['实体卡与电子卡', '禾岚实体购物卡和禾岚电子购物卡都可以充值为禾岚栖町余额，余额的汇率同现金。'],
      ['请注意', '使用禾岚实体卡充值余额成功以后，充值金额不支持退款退回。'],
    ],
  },
  binding: {
    path: 'cardGuide/binding.png',
    title: '绑卡升级',
    subtitle: '积分也能当余额用',
    art: 'gem-stone',
    parts: [
      ['先绑定实体卡', '绑定禾岚实体卡后，禾岚集团积分可以兑换成禾岚栖町余额。'],
      ['再兑换积分', '1积分等于0.01余额，单笔最少1积分，最多50000积分。兑换后不可退回积分账户。'],
    ],
  },
  use: {
    path: 'cardGuide/use.png',
    title: '使用指南',
    subtitle: '三步用上购物卡',
    art: 'mobile-phone',
    parts: [
      ['第一步 充值', '在“我的”中打开禾岚购物卡，选择“实体卡充值”或“电子卡/券充值”。'],
      ['第二步 下单', '一般贸易和直邮商品可全额使用余额，部分保税商品支持比例使用。'],
      ['第三步 查看明细', '余额流水明细可以在我的-禾岚购物卡-明细查看。'],
    ],
  },
  stores: {
    path: 'cardGuide/stores.png',
    title: '门店地址',
    art: 'department-store',
    parts: [[settings.store.name, settings.store.address]],
  },
} satisfies PictureTexts
