/*
 * Gives each member a fixed amount of balance once; one route tells whether it has been taken and
 * the other pays it out.
 */
import { ok, once, Refusal, slice, via, type Shop } from '../../kit'
import { members, findMember } from '../../model/member/members'
import { changeAccount } from '../../model/wallet/wallet'

const AMOUNT = '5.00'
/**
 * Holds member ids, not the names sent, so a member who claims by id and again by phone number is
 * refused the second time.
 */
const taken = slice(() => new Set<string>())

/** Finds a member by id or phone number. */
function memberNamed(shop: Shop, name: string) {
  // The id is tried first, and the phone number only if no member has that id.
  const member = members(shop).get(name) ?? findMember(shop, name)
  if (!member) throw new Refusal('请先登录')
  return member
}

const answers = via('LumoRequest_activity_php', {
  'RODUvo/yx/api/BestowBalance/index': ({ shop, fields }) =>
    ok({
      data: {
        isOpen: 'Y',
        isCompleted: taken(shop).has(memberNamed(shop, fields.mobileNumber).id),
        amount: AMOUNT,
      },
    }),
  'RODUvo/yx/api/BestowBalance/exchange': once(({ shop, fields }) => {
    const member = memberNamed(shop, fields.mobileNumber)
    if (taken(shop).has(member.id)) throw new Refusal('您已领取过了')
    taken(shop).add(member.id)
    changeAccount(shop, member, 'balance', AMOUNT, '下单有礼')
    return ok(null, '领取成功')
  }),
})

export default answers
