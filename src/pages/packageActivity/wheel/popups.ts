/*
 * Holds the texts and pictures of the wheel's pop-ups, so that opening one takes no more than its
 * kind.
 */
import gift from '@/static/campaign/gift.webp'
import flash from '@/static/points/flash-sale.webp'
import wheel from '@/static/points/to-wheel.webp'
import type { WheelPrize } from './calls'

/**
 * `kind` is derived from the keys of `popups`: a new entry there is a valid kind at once, and a
 * renamed one breaks its users at compile time.
 */
export interface WheelPopup {
  kind: keyof typeof popups
  prize?: WheelPrize
}

export const popups = {
  goods: { title: '恭喜您获得', picture: gift, lines: [], button: '立即领取' },
  rules: {
    title: '活动规则',
    picture: '',
    lines: [
      '1.每位用户每天可免费抽奖一次。',
      '2.可选择不同的积分门槛，门槛越高，抽中大奖的几率越大。',
      '3.抽中的积分即时到账，可在中奖记录中查看。',
      '4.以作弊或违规方式获得的奖品，禾岚栖町有权不予发放。',
      '5.实物奖品以商品券形式发放至账户，可在中奖弹窗或“我的优惠券”点击“去使用”兑换，自发放起30天内有效。如未收到或无法兑换，请联系客服。',
      '6.禾岚栖町保留最终解释权。',
    ],
    button: '知道了',
  },
  usedUp: { title: '该档次抽奖次数已用完', picture: wheel, lines: ['在转盘下方更换其他档次吧'], button: '知道了' },
  newCustomer: { title: '新人专享福利', picture: gift, lines: ['满60减30优惠券，在转盘下方领取'], button: '去看看' },
  flashSale: { title: '限时秒杀', picture: flash, lines: ['每日特惠，就在转盘下方'], button: '去看看' },
}
