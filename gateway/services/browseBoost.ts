/*
 * Tells whether a member already gave a cash red packet one kind of boost today, and records new
 * boosts. Both calls build the same key and look it up in the shared set, so a recorded boost
 * shows in the next check.
 */
import dayjs from 'dayjs'
import { ok, once, Refusal, slice, via, type Answers, type Shop } from '../kit'

/** A member gives each kind of boost to a cash red packet once a day. */
const boosts = slice(() => new Set<string>())
/**
 * The day comes first, as in "20300105 7 42 share", so yesterday's keys stop matching and nothing
 * has to be cleared at midnight.
 */
const boostOf = (shop: Shop, ...names: string[]) => [dayjs(shop.now()).format('YYYYMMDD'), ...names].join(' ')

const answers: Answers = via('LumoRequest_activity_php', {
  'RODUvo/yx/api/PrizeCash/checkBoostType'({ shop, fields: { prizeCashId, memberId, boostType } }) {
    return ok({ isHelp: Number(boosts(shop).has(boostOf(shop, prizeCashId, memberId, boostType))) })
  },

  'RODUvo/yx/api/PrizeCash/boostCash': once(({ shop, fields: { prizeCashId, boostMemberId, boostType } }) => {
    const boost = boostOf(shop, prizeCashId, boostMemberId, boostType)
    if (boosts(shop).has(boost)) throw new Refusal('今天已经助力过了', -3)
    boosts(shop).add(boost)
    return ok({ boostBalanceYuan: '0.36' })
  }),
})

export default answers
