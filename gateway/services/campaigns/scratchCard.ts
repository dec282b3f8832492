/*
 * Answers the scratch card calls: chances left, a draw, help from a friend and past results. Each
 * handler first settles the player with playerOf and then hands the card's alias to the model,
 * which holds the rules and records. Prize kinds become numeric codes through productTypes, in the
 * draw and the record list alike.
 */
import { ok, once, Refusal, via, type Answers, type Shop } from '../../kit'
import { chancesOf, helpFriend, scratch, scratchRecords } from '../../model/campaigns/scratchCard'
import { findMember, memberByMobile } from '../../model/member/members'
import { GIFT_DAYS } from '../../model/wallet/beanMovements'
import { timeText } from '../../time'

const productTypes = { cash: '2', balance: '3', beans: '4', none: '5', coupon: '6' }

/**
 * Both ids must belong to the same member: a known mid sent with another member's openId is
 * refused.
 */
function playerOf(shop: Shop, { mid, openId }: { mid: string; openId: string }) {
  const member = findMember(shop, mid)
  if (member?.openId !== openId) throw new Refusal('用户不存在')
  return member
}

const answers: Answers = via('LumoRequest_add_php', {
  'RODUvo/yx/api/Luckdraw3/hasLuck': ({ shop, fields }) =>
    ok({ data: { luckNum: chancesOf(shop, playerOf(shop, fields), fields.alias) } }),

  'RODUvo/yx/api/Luckdraw3/draw': once(({ shop, fields }) => {
    const { kind, name, amount, batch } = scratch(shop, playerOf(shop, fields), fields.alias)
    // Only beans carry a number of days; for other kinds the field is undefined and so drops out
    // of JSON.
    const expiration_day = kind === 'beans' ? GIFT_DAYS : undefined
    return ok({
      data: { product_type: productTypes[kind], product_name: name, red_fee: amount, coupon_no: batch, expiration_day },
    })
  }),

  'RODUvo/yx/api/Luckdraw3/addLuckNum': once(({ shop, fields }) => {
    // Despite its name, helpMid is looked up as a mobile number. The player, found by mid and
    // openId, is the friend who gets the help.
    const helper = memberByMobile(shop, fields.helpMid)
    helpFriend(shop, helper, playerOf(shop, fields), fields.alias)
    return ok(null)
  }),

  'RODUvo/yx/api/Luckdraw3/findLuckList': ({ shop, fields }) =>
    ok({
      data: scratchRecords(shop, playerOf(shop, fields), fields.alias).map(({ prize, at, sentAt }) => ({
        updated_at: timeText(at),
        red_fee: prize.amount,
        product_type: productTypes[prize.kind],
        send_at: sentAt ? timeText(sentAt) : '',
      })),
    }),
})

export default answers
