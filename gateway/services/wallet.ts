/*
 * Reports a member's points and whether they have topped up, and exchanges points for balance. An
 * exchange finds the member by phone number, checks the amount and then changes two accounts.
 */
import { Decimal } from 'decimal.js'
import { memberOf, ok, once, Refusal, via, type Answers } from '../kit'
import { findMember } from '../model/members'
import { changeAccount, heldBy, POINT_WORTH, walletOf } from '../model/wallet'

const answers: Answers = {
  'SNSTC/sns/balance/v1/queryPointPay'(call) {
    const score = heldBy(call.shop, memberOf(call), 'points').toNumber()
    return ok({ score, exchange_money: POINT_WORTH, exchange_point: 1 })
  },

  ...via('LumoRequest_add_php', {
    'RODUvo/yx/api/Rechrage/queryBalance'({ shop, fields }) {
      const member = findMember(shop, fields.mobile)
      if (!member) throw new Refusal('用户不存在')
      return ok({ balanceCount: walletOf(shop, member).hasToppedUp ? 1 : 0 })
    },
    'RODUvo/yx/api/Rechrage/doPointRecharge': once(({ shop, fields }) => {
      const member = findMember(shop, fields.mobile)
      if (!member) throw new Refusal('用户不存在')
      const points = Number(fields.payablePoint)
      // Text that is no number becomes NaN and is refused here. A negative amount must not pass,
      // as it would turn the debit below into a credit.
      if (!Number.isInteger(points) || points <= 0) throw new Refusal('积分数量不正确')
      if (points > 50000) throw new Refusal('单笔最多兑换50000积分')
      // Points go first: if this change throws, no balance has been credited yet.
      changeAccount(shop, member, 'points', -points, '兑换余额')
      changeAccount(shop, member, 'balance', new Decimal(points).times(POINT_WORTH), '积分兑换')
      return ok(null, '兑换成功')
    }),
  }),
}

export default answers
