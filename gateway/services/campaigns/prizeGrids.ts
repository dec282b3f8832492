/*
 * Answers the calls of the prize grid: drawing, helping a friend, listing wins and claiming them.
 * Members are found by open id, a helper by mobile number. A win is claimed in one of two ways, as
 * an order through `productExchange` or by marking it issued through `exchange`, and the list
 * shows both results.
 */
import { ok, okData, once, Refusal, via } from '../../kit'
import {
  BLANK_CELL,
  claimGridWin,
  drawInGrid,
  drawsOf,
  gridChances,
  gridPrizes,
  helpInGrid,
  productWin,
} from '../../model/campaigns/prizeGrids'
import { memberByMobile, memberByOpenId } from '../../model/member/members'
import { unixTime } from '../../time'

/**
 * A missing time counts as 0, so a win not yet issued still gets a text for `send_time`.
 */
const seconds = (time = 0) => String(unixTime(time))

const answers = via('LumoRequest_add_php', {
  'RODUvo/yx/api/Luckdraw/draw': once(({ shop, fields: { alias, openId } }) => {
    const member = memberByOpenId(shop, openId)
    const { name, cell } = drawInGrid(shop, member, alias)
    // Read after the draw, so the numbers already include it.
    const { left, used } = gridChances(shop, member, alias)
    return ok({ data: { num: left, usedNum: String(used), info: name, item: cell } })
  }),

  'RODUvo/yx/api/Luckdraw/share': once(({ shop, fields }) => {
    const helper = memberByMobile(shop, fields.helpMobileNumber)
    helpInGrid(shop, helper, memberByOpenId(shop, fields.openId), fields.alias)
    return ok(null)
  }),

  'RODUvo/yx/api/Luckdraw/getluckList'({ shop, fields: { alias, openId } }) {
    const wins = drawsOf(shop, memberByOpenId(shop, openId), alias).filter(({ cell }) => cell !== BLANK_CELL)
    const data = wins.toReversed().map(({ id, cell, at, issuedAt, orderNo }) => {
      // Cells count from 1 and the prizes from 0: cell 3 is the prize at index 2. Blank cells were
      // filtered out above, so a prize is expected for each one left.
      const { name, code } = gridPrizes(shop)[cell - 1]!
      return {
        id: String(id),
        product_name: name,
        luck_type: code ? '3' : '2',
        add_time: seconds(at),
        send_time: seconds(issuedAt),
        act_order_id: null,
        orv_order_no: orderNo ?? null,
      }
    })
    return ok({ data })
  },

  'RODUvo/yx/api/Luckdraw/productExchange': once(({ shop, fields }) =>
    okData({ orvOrderNo: claimGridWin(shop, memberByOpenId(shop, fields.openId), fields.id) }),
  ),

  'RODUvo/yx/api/Luckdraw/exchange': once(({ shop, fields }) => {
    const { draw } = productWin(shop, memberByOpenId(shop, fields.openId), fields.id)
    // `issuedAt` doubles as the mark of a claimed prize: the first call sets it below, and a
    // second one is refused here.
    if (draw.issuedAt) throw new Refusal('该奖品已领取')
    draw.issuedAt = shop.now()
    return ok(null)
  }),
})

export default answers
