/*
 * Reports a member's beans: the account totals, the pending amount, recent movements and the
 * grants that will expire. The account id sent by the first route is the member id behind a
 * prefix, which the detail route strips to find the member again.
 */
import { memberOf, ok, once, pageOf, type Answers } from '../../kit'
import { memberById } from '../../model/member/members'
import { movementOf } from '../../model/wallet/beanMovements'
import { beansMoved, expiringBeans, pendingBeans } from '../../model/wallet/beans'
import { heldBy, historyOf } from '../../model/wallet/wallet'
import { onShopClock, timeText } from '../../time'

const ACCOUNT_PREFIX = 'FD-'
const typeCodes = { spent: 1, granted: 2, cancelled: 3, refunded: 4, returned: 5, expired: 6 }

const answers: Answers = {
  'ORDERTK/cashback/v1/createAccount': once(({ shop, fields }) => {
    const member = memberById(shop, fields.memberId)
    // The three values are in hundredths, so 12.5 beans are sent as 1250. The other routes send
    // beans unscaled.
    const account = {
      id: ACCOUNT_PREFIX + member.id,
      balanceValue: heldBy(shop, member, 'beans').times(100).toNumber(),
      expiryBalanceValue: beansMoved(shop, member, 'expired').times(100).toNumber(),
      totalBalanceValue: beansMoved(shop, member, 'granted').times(100).toNumber(),
    }
    return ok({ balanceList: [account] })
  }),

  'ORDERTK/cashback/v1/getCashbackfeegive': (call) => ok(pendingBeans(call.shop, memberOf(call)).toNumber()),

  'ORDERTK/cashback/v1/detail'({ shop, fields }) {
    const member = memberById(shop, fields.balanceId.replace(ACCOUNT_PREFIX, ''))
    const since = onShopClock(shop.now()).subtract(3, 'month')
    // An entry exactly three months old is kept, because only earlier ones are dropped.
    const entries = historyOf(shop, member, 'beans').filter(({ at }) => !onShopClock(at).isBefore(since))
    // Amounts lose their sign here, so `type` alone tells a grant from spending.
    const result = pageOf(entries, fields.pageNo, fields.pageSize).map((entry) => ({
      createdAt: timeText(entry.at),
      type: typeCodes[movementOf(entry)],
      value: entry.value.abs().toFixed(2),
    }))
    // `totalCount` covers the whole three months, not just the page.
    return ok({ totalCount: entries.length, result })
  },

  'ORDERTK/cashback/v1/billByMemberId'(call) {
    const bills = expiringBeans(call.shop, memberOf(call)).map(({ value, grantedAt, expiresAt }) => ({
      value: value.toFixed(2),
      createdAt: timeText(grantedAt),
      expiryAt: timeText(expiresAt),
    }))
    return ok({ result: pageOf(bills, call.fields.pageNo, call.fields.pageSize, 50) })
  },
}

export default answers
