/*
 * Runs the red packets that members earn by subscribing: it shows a packet, hides the activity,
 * completes the task and pays out. A packet moves from taskOpen to ready and on to withdrawn,
 * possibly by way of failed. The answers of the task and payout calls are built by stateOf after
 * the change, so the client sees the new state at once.
 */
import type { SubscribeActivity } from '../../src/common/campaigns/calls'
import { ok, once, Refusal, slice, via, type Shop } from '../kit'
import { members } from '../model/members'

/**
 * The keys also define the states that a packet may have, so a new state can't go without a code.
 */
const statusCodes = { taskOpen: 0, ready: 1, withdrawn: 2, failed: 3 }

interface RedPacket {
  state: keyof typeof statusCodes
  /** Yuan. */
  amount: number
  /**
   * Makes the first payout fail and is cleared by it.
   */
  failsOnce?: boolean
}

/** By member id. Members enter in the mini program, so there are no new ones. */
const redPackets = slice((): Record<string, RedPacket | undefined> => ({
  'M-1': { state: 'ready', amount: 8.8 },
  'M-2': { state: 'taskOpen', amount: 3.6, failsOnce: true },
}))
const blocked = slice(() => new Set<string>())

function redPacketOf(shop: Shop, openId: string) {
  // Members are keyed by something other than openId, so all of them are searched. A known member
  // without a packet yields undefined, which callers must handle; an unknown openId is refused.
  const member = [...members(shop).values()].find((one) => one.openId === openId)
  if (!member) throw new Refusal('用户不存在')
  return redPackets(shop)[member.id]
}

function stateOf(shop: Shop, openId: string) {
  const packet = redPacketOf(shop, openId)
  // activityInfo is an object for a member with a packet but the number 0 for one without.
  const data: SubscribeActivity = {
    isOpen: 'Y',
    isShow: blocked(shop).has(openId) ? 'N' : 'Y',
    activityInfo: packet ? { status: statusCodes[packet.state], amount: packet.amount } : 0,
    amountInfo: { type1: 3.6, type2: 5.2, type3: 8.8 },
  }
  return ok({ data })
}

const answers = via('LumoRequest_activity_php', {
  'RODUvo/yx/index.php/api/SubscribeActivity/index': ({ shop, fields }) => stateOf(shop, fields.openId),

  'RODUvo/yx/index.php/api/SubscribeActivity/insert'({ shop, fields }) {
    // Has no counterpart that removes the id, so isShow stays N for this openId as long as the set
    // lives.
    blocked(shop).add(fields.openId)
    return ok(null)
  },

  'RODUvo/yx/index.php/api/SubscribeActivity/complete'({ shop, fields }) {
    const packet = redPacketOf(shop, fields.openId)
    // Moves only an open task, so a repeated call can't make a withdrawn packet ready again.
    if (packet?.state === 'taskOpen') packet.state = 'ready'
    return stateOf(shop, fields.openId)
  },

  // The money goes to WeChat, so no account of the shop changes.
  'RODUvo/yx/index.php/api/SubscribeActivity/exchange': once(({ shop, fields }) => {
    const packet = redPacketOf(shop, fields.openId)
    // Ready and failed packets pass both checks, which is what makes a retry after a failure
    // possible.
    if (!packet || packet.state === 'taskOpen') throw new Refusal('暂无可提现的红包')
    if (packet.state === 'withdrawn') throw new Refusal('您已提现过')
    // For M-2 the first payout gives failed and clears the flag, and the second gives withdrawn.
    // The flag must be read before it is cleared, or the failure would never show.
    packet.state = packet.failsOnce ? 'failed' : 'withdrawn'
    packet.failsOnce = false
    return stateOf(shop, fields.openId)
  }),
})

export default answers
