/*
 * Shows a member's rebate account and takes withdrawals and payee details. The member is looked up
 * by the mid field, and the rebates model holds the account and does the arithmetic. What is left
 * here is shaping: amounts become text with two decimals, times become text, and states become the
 * codes in stateCodes. withdraw gives the figures and limits, getList the rows behind them.
 */
import type { RebateOrderRow, RebateRow, WithdrawalRow } from '../../../src/pages/my/cashBack/calls'
import { ok, once, pageOf, via, type Shop } from '../../kit'
import { maskedMobile, memberByMobile, type Member } from '../../model/member/members'
import {
  mayWithdrawToday,
  MIN_WITHDRAWAL,
  rebateAccountOf,
  rebateFiguresOf,
  receivedAt,
  savePayee,
  withdraw,
  type RebateOrder,
  type Withdrawal,
} from '../../model/member/rebates'
import { timeText } from '../../time'

const PAGE_SIZE = 10
const stateCodes = { pending: '0', granted: '1', available: '2', cancelled: '3' }

const orderRow = ({ placedAt, state, buyerMobile, lines, rebate }: RebateOrder): RebateOrderRow => ({
  placeOrderTime: timeText(placedAt),
  state: stateCodes[state],
  phone: maskedMobile(buyerMobile),
  amount: rebate.toFixed(2),
  item: lines.map(({ goods, qty }) => ({
    product_img: goods.pictures[0]!,
    product_title: goods.title,
    single_price: goods.price,
    qty,
  })),
})

function withdrawalRow(shop: Shop, withdrawal: Withdrawal): WithdrawalRow {
  // Without a time of receipt the row gets state '1' and shows when the money was asked for; once
  // there is one, it gets '2' and that time.
  const received = receivedAt(shop, withdrawal)
  return {
    state: received ? '2' : '1',
    money: withdrawal.amount.toFixed(2),
    receivedTime: timeText(received ?? withdrawal.askedAt),
  }
}

/**
 * Type 'audits' lists withdrawals and 'available' the orders in that state. Another type gets the
 * remaining orders, cancelled ones included: for a pending order both sides of the comparison are
 * false, so it is kept, while an available one gives true against false and is dropped.
 */
function rowsOf(shop: Shop, member: Member, type: string): RebateRow[] {
  const { orders, withdrawals } = rebateAccountOf(shop, member)
  if (type === 'audits') return withdrawals.map((withdrawal) => withdrawalRow(shop, withdrawal))
  return orders.filter(({ state }) => (state === 'available') === (type === 'available')).map(orderRow)
}

export default via('LumoRequest_activity_php', {
  'RODUvo/yx/index.php/Api/Qm/withdraw'({ shop, fields }) {
    const member = memberByMobile(shop, fields.mid)
    return ok({
      userInfo: rebateFiguresOf(shop, member),
      minAuditCash: MIN_WITHDRAWAL,
      isWithdraw: mayWithdrawToday(shop, member),
    })
  },

  'RODUvo/yx/index.php/Api/Qm/getList'({ shop, fields }) {
    const member = memberByMobile(shop, fields.mid)
    // Before realName has saved a payee, name and card are sent as '0' and isRealName is false.
    const { payee } = rebateAccountOf(shop, member)
    const rows = rowsOf(shop, member, fields.type)
    return ok({
      userInfo: {
        realName: payee?.name ?? '0',
        idCard: payee?.idCard ?? '0',
        isRealName: !!payee,
        availableAmount: rebateFiguresOf(shop, member).availableAmount,
      },
      pages: { totalCount: rows.length },
      list: pageOf(rows, fields.page, PAGE_SIZE),
    })
  },

  'RODUvo/yx/index.php/Api/Qm/doWithdraw': once(({ shop, fields }) => {
    withdraw(shop, memberByMobile(shop, fields.mid), fields.amount)
    return ok(null)
  }),

  'RODUvo/yx/index.php/Api/Qm/realName'({ shop, fields }) {
    savePayee(shop, memberByMobile(shop, fields.mid), fields.realName, fields.idCard)
    return ok(null)
  },
})
