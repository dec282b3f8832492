/*
 * Keeps one red packet per member and moves it from taskOpen to ready and then to withdrawn, with
 * a detour through failed when a payout fails. Joining creates the packet, completing the task
 * makes it ready, and exchanging pays it out. Most handlers end in stateOf, so the page gets the
 * new state in the same reply. Packets are kept by member id, but the set of hidden offers is kept
 * by openId.
 */
import type { SubscribeActivity } from '../../../src/common/campaigns/calls'
import { ok, once, Refusal, slice, via, type Shop } from '../../kit'
import { memberByOpenId } from '../../model/member/members'

const statusCodes = { taskOpen: 0, ready: 1, withdrawn: 2, failed: 3 }
/**
 * An unknown type yields undefined, which join turns into a refusal.
 */
const amounts: Record<string, number | undefined> = { type1: 3.6, type2: 5.2, type3: 8.8 }

interface RedPacket {
  state: keyof typeof statusCodes
  /** Yuan. */
  amount: number
  /**
   * Makes the next exchange end in failed; the flag is then cleared, so the one after it succeeds.
   */
  failsOnce?: boolean
}

/** By member id. */
const redPackets = slice((): Record<string, RedPacket | undefined> => ({
  'M-1': { state: 'ready', amount: 8.8 },
  'M-2': { state: 'taskOpen', amount: 3.6, failsOnce: true },
}))
const blocked = slice(() => new Set<string>())

const redPacketOf = (shop: Shop, openId: string) => redPackets(shop)[memberByOpenId(shop, openId).id]

function stateOf(shop: Shop, openId: string) {
  const packet = redPacketOf(shop, openId)
  // A member without a packet gets the number 0 as activityInfo instead of an object.
  const data: SubscribeActivity = {
    isOpen: 'Y',
    isShow: blocked(shop).has(openId) ? 'N' : 'Y',
    activityInfo: packet ? { status: statusCodes[packet.state], amount: packet.amount } : 0,
    amountInfo: amounts,
  }
  return ok({ data })
}

const answers = via('LumoRequest_activity_php', {
  'RODUvo/yx/index.php/api/SubscribeActivity/index': ({ shop, fields }) => stateOf(shop, fields.openId),

  'RODUvo/yx/index.php/api/SubscribeActivity/insert'({ shop, fields }) {
    blocked(shop).add(fields.openId)
    return ok(null)
  },

  'RODUvo/yx/index.php/api/SubscribeActivity/join'({ shop, fields: { openId, type } }) {
    const amount = amounts[type]
    if (!amount) throw new Refusal('参数错误')
    // An existing packet is kept whatever type is sent: M-1, with 8.8 ready, still has 8.8 after
    // joining with type1.
    redPackets(shop)[memberByOpenId(shop, openId).id] ??= { state: 'taskOpen', amount }
    return stateOf(shop, openId)
  },

  'RODUvo/yx/index.php/api/SubscribeActivity/complete'({ shop, fields }) {
    const packet = redPacketOf(shop, fields.openId)
    // Only an open task moves on, so repeating this call can't make a withdrawn packet ready
    // again.
    if (packet?.state === 'taskOpen') packet.state = 'ready'
    return stateOf(shop, fields.openId)
  },

  // The money goes to WeChat, so no account of the shop changes.
  'RODUvo/yx/index.php/api/SubscribeActivity/exchange': once(({ shop, fields }) => {
    const packet = redPacketOf(shop, fields.openId)
    // A failed packet passes both checks and may be tried again. M-2 goes from taskOpen to ready
    // on completion, to failed on the first exchange and to withdrawn on the second.
    if (!packet || packet.state === 'taskOpen') throw new Refusal('暂无可提现的红包')
    if (packet.state === 'withdrawn') throw new Refusal('您已提现过')
    packet.state = packet.failsOnce ? 'failed' : 'withdrawn'
    packet.failsOnce = false
    return stateOf(shop, fields.openId)
  }),
})

export default answers
