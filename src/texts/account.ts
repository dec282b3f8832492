/*
 * Holds the words of three picture texts: the cash-back rules, the way into the members' group and
 * the steps for topping up from a physical card. Each entry joins the picture's path with its
 * title and parts.
 */
import type { PictureTexts } from './types'

/**
 * `satisfies` checks the entries but keeps their exact keys in the type, so a misspelt key fails
 * to compile where it is used.
 */
export default {
  cashBackRules: {
    path: 'cashBack/rules.png',
    isNight: true,
    art: 'money-bag',
    title: '返利规则',
    subtitle: '分享好物，好友下单得返利',
    parts: [
      ['如何获得返利', '参加全民分销的会员分享商品，好友通过分享下单后，即可获得该订单的返利。', 'shopping-bags'],
      ['查看返利', '待确认、可提现和已提现的返利及明细，都可以在返利中心查看。', 'receipt'],
      ['申请提现', '请在微信小程序上面提现，每人每天仅可申请一次。最低金额和单笔上限见“提现须知”。', 'mobile-phone'],
      [
        '审核与到账',
        '申请提现后5~10个工作日进行审核，通过后直接转入微信零钱，具体到账时间以微信到账为准。',
        'red-envelope',
      ],
      ['打款认证', '请提交实名认证信息，且须与微信实名认证信息一致。', 'shield'],
    ],
  },
  vipGroup: {
    path: 'service/vip-group.png',
    art: 'speech-balloon',
    title: '禾岚栖町VIP微信群',
    parts: [['如何加入', '返回客户服务页面，咨询在线客服了解入群方式。', 'headphone']],
  },
  cardRecharge: {
    path: 'cardGuide/recharge.png',
    art: 'credit-card',
    title: '禾岚实体卡充值使用说明',
    parts: [
      ['第一步', '在“我的”中打开禾岚购物卡，选择“实体卡充值”。'],
      ['第二步', '输入实体卡卡号和实体卡密码，点击“查询余额”。'],
      ['第三步', '输入充值金额，点击“充值”。'],
      ['请注意', '使用禾岚实体卡充值余额成功以后，充值金额不支持退款退回。'],
    ],
  },
} satisfies PictureTexts
