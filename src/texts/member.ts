/*
 * Holds the words of four picture texts about the paid membership: the offer, the rules for
 * invitations, a guide to the benefits and the personal customer service. Sentences that occur in
 * more than one of them are constants, so that the pictures cannot contradict each other.
 */
import type { PictureTexts } from './types'

/**
 * Stands in both `offer` and `strategy`.
 */
const MONTHLY = '每月1号可领新券，领取后7天有效。'
/**
 * Must read well both alone, as in `offer`, and after a comma, as in `strategy`, which puts
 * "开启限时任务，" before it.
 */
const INVITE = '邀请好友首次购物成功，领取现金红包。'

export default {
  offer: {
    path: 'member/offer.png',
    isNight: true,
    art: 'crown',
    title: '尊享会员',
    subtitle: '每笔订单均有现金红包返利',
    parts: [
      ['购物返利', '开通后，每笔订单均有现金红包返利。', 'money-bag'],
      ['邀请有礼', INVITE, 'red-envelope'],
      ['会员特价', '领券下单自动抵扣，购物更便宜。', 'shopping-bags'],
      ['每月领券', MONTHLY, 'admission-tickets'],
      ['专属客服', '私人客服一对一服务，随时在线。', 'headphone'],
    ],
  },
  rules: {
    path: 'member/rules.png',
    isNight: true,
    art: 'red-envelope',
    title: '邀请有礼规则',
    subtitle: '好友首次购物，您领现金红包',
    parts: [
      ['谁可以参加', '尊享会员可以在会员权益中心参加限时邀请有礼。'],
      ['开启任务', '点击“开启任务”后开始计时。任务结束后，会员权益中心不再显示该任务。'],
      ['怎样算邀请成功', '您邀请的好友首次购物成功，即算邀请成功。'],
      [
        '领取红包',
        '每一档所需的人数和红包金额以任务列表为准。\n达到人数后，点击该档的“可领取”领取现金红包，每档可领取一次。',
      ],
    ],
  },
  strategy: {
    path: 'member/strategy.png',
    isNight: true,
    art: 'gem-stone',
    title: '会员攻略',
    subtitle: '五项权益，这样用更划算',
    parts: [
      ['先领每月优惠券', MONTHLY, 'admission-tickets'],
      ['再看会员特价', '先领特价券，下单时自动抵扣。', 'shopping-bags'],
      ['查看购物返利', '待返利、可提现和已提现的金额，都可以在返现中心查看。', 'money-bag'],
      ['邀请好友', `开启限时任务，${INVITE}`, 'red-envelope'],
      ['添加专属客服', '添加成功可领取10元无门槛通用券。', 'headphone'],
    ],
  },
  service: {
    path: 'member/service.png',
    isNight: true,
    art: 'headphone',
    title: '专属客服服务',
    subtitle: '私人客服一对一服务，随时在线',
    parts: [
      ['添加有礼', '添加成功可领取10元无门槛通用券。', 'admission-tickets'],
      ['如何添加', '长按图片保存，在微信中识别添加。\n演示商店没有接入企业微信。', 'speech-balloon'],
    ],
  },
} satisfies PictureTexts
