/*
 * Answers the client's calls about a member's balance, points, pay password and top-ups, as a
 * table from path to handler. Some handlers take the member from the call through `memberOf`;
 * those under `via` look the member up by the mobile number sent. The amounts live in the shop's
 * wallet model, so the handlers check and convert fields, then leave the movement to model
 * functions. A `Refusal` thrown on the way becomes a JSON reply in `shop.ts`. Handlers that move
 * value are wrapped in `once`, so a repeated request does not move it twice.
 */
import { Decimal } from 'decimal.js'
import { md5, memberOf, ok, once, pageOf, Refusal, via, type Answers } from '../../kit'
import { memberByMobile, SMS_CODE } from '../../model/member/members'
import { uploads } from '../../model/system/served'
import { activateCode } from '../../model/wallet/coupons'
import type { Entry } from '../../model/wallet/entry'
import { electronicCard, physicalCard, topUpFrom, topUpFromPhysical } from '../../model/wallet/shoppingCards'
import { changeAccount, checkPayPassword, heldBy, historyOf, POINT_WORTH, walletOf } from '../../model/wallet/wallet'

/**
 * The limit for one exchange. `queryPointPay` offers no more than this and `doPointRecharge`
 * refuses more, so both must use the same number.
 */
const MOST_POINTS = 50000

/**
 * The sign is dropped: a spend of -10 reads "10.00", and its direction shows only in `valueBefore`
 * against `valueAfter`.
 */
const movementOf = ({ value, before, after, remark, at, orderNo }: Entry) => ({
  value: value.abs().toFixed(2),
  valueBefore: before.toFixed(2),
  valueAfter: after.toFixed(2),
  remark,
  eventTime: at,
  thirdInfoName: orderNo ?? '禾岚栖町',
})

const answers: Answers = {
  'SNSTC/sns/balance/v1/findBalanceTotal': (call) => ({
    returnCode: 0,
    balanceTotal: heldBy(call.shop, memberOf(call), 'balance').toFixed(2),
  }),
  'SNSTC/sns/balance/v1/findBalanceHistory'(call) {
    // Kept whole, because `totalCount` counts the full history and not just the page sent.
    const entries = historyOf(call.shop, memberOf(call), 'balance')
    const historyList = pageOf(entries, call.fields.currentPage, call.fields.pageSize).map(movementOf)
    return { returnCode: 0, historyList, totalCount: entries.length }
  },

  'SNSTC/sns/sms/v1/sendLostPayPasswordSms'(call) {
    if (memberOf(call).mobile !== call.fields.mobileNumber) throw new Refusal('手机号码与账户不符')
    return ok(null)
  },
  'SNSTC/sns/account/v1/resetPayPassword'(call) {
    const wallet = walletOf(call.shop, memberOf(call))
    // Checked before the write, so a wrong code leaves the old password in place.
    if (call.fields.verifyCode !== SMS_CODE) throw new Refusal('验证码错误')
    wallet.payPassword = call.fields.password
    return ok(null)
  },

  'MEMBERTK/member/v1/active': once((call) => {
    activateCode(call.shop, memberOf(call), call.fields.couponNo, call.fields.password)
    return ok(null)
  }),

  /** The stand-in cannot read photos: it takes the number from a file name such as "1000001.jpg". */
  'RODUvo/yx/H5/StoredCard/identifyCard'({ shop, fields }) {
    // Uploads are keyed by a path without a host, such as "upload/a.jpg", so the address is
    // matched by its end.
    const photo = [...uploads(shop)].find(([path]) => fields.imageUrl.endsWith(path))?.[1]
    const text = photo?.name.match(/^(\d+)\./)?.[1]
    return text ? { code: 200, text } : { code: 400, msg: '未能识别卡号', message: '未能识别卡号，请手动输入' }
  },
  'SNSTC/sns/balance/v1/findUpCardBalance'(call) {
    memberOf(call)
    const { holds } = physicalCard(call.shop, call.fields.cardNumber, call.fields.password)
    return { returnCode: 0, balanceTotal: holds.toFixed(2) }
  },

  'SNSTC/sns/balance/v1/queryPointPay'(call) {
    const score = heldBy(call.shop, memberOf(call), 'points').toNumber()
    // A score of 62000 gives a `payable_point` of 50000, and a score of 300 gives 300.
    return ok({ score, exchange_money: POINT_WORTH, exchange_point: 1, payable_point: Math.min(score, MOST_POINTS) })
  },

  ...via('LumoRequest_add_php', {
    'RODUvo/yx/api/Rechrage/queryBalance'({ shop, fields }) {
      const member = memberByMobile(shop, fields.mobile)
      // Despite its name, `balanceCount` is a flag and not an amount.
      return ok({ balanceCount: walletOf(shop, member).hasToppedUp ? 1 : 0 })
    },
    'RODUvo/yx/api/Rechrage/newRechageFromUpCardToMember': once(({ shop, fields }) => {
      const card = physicalCard(shop, fields.cardNumber, fields.cardPassword)
      const isFirst = topUpFromPhysical(shop, memberByMobile(shop, fields.mobile), card, fields.cardMoney)
      return ok({ type: isFirst ? 'first' : 'total' }, '充值成功')
    }),
    'RODUvo/yx/api/Rechrage/findUpElectronCardBalance': ({ shop, fields }) =>
      ok({ balance: electronicCard(shop, memberByMobile(shop, fields.mobile)).holds.toFixed(2) }),
    'RODUvo/yx/api/Rechrage/byRechageFromElectronCardToMember': once(({ shop, fields }) => {
      const member = memberByMobile(shop, fields.mobile)
      // The result is unused, so a wrong password can stop the top-up only by throwing, and this
      // must come first.
      checkPayPassword(shop, member, md5(fields.cardPassword))
      topUpFrom(shop, member, electronicCard(shop, member), fields.cardMoney, '电子卡充值')
      return ok(null, '充值成功')
    }),
    'RODUvo/yx/api/Rechrage/doPointRecharge': once(({ shop, fields }) => {
      const member = memberByMobile(shop, fields.mobile)
      const points = Number(fields.payablePoint)
      // Fields arrive as text: "" becomes 0 and "abc" becomes NaN, and both are refused here, as
      // are 1.5 and -5.
      if (!Number.isInteger(points) || points <= 0) throw new Refusal('积分数量不正确')
      if (points > MOST_POINTS) throw new Refusal(`单笔最多兑换${MOST_POINTS}积分`)
      // Nothing above compares the points with the score; that is left to `changeAccount`. Points
      // go first, so a throw here adds no balance.
      changeAccount(shop, member, 'points', -points, '兑换余额')
      changeAccount(shop, member, 'balance', new Decimal(points).times(POINT_WORTH), '积分兑换')
      return ok(null, '兑换成功')
    }),
  }),
}

export default answers
