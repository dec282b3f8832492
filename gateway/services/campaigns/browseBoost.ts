/*
 * Answers whether a member may boost a cash red packet, and gives the boost. Both calls find the
 * packet by its id and leave the rules to the packet model; the check answers `isHelp` 1 for any
 * problem and 0 for none.
 */
import { ok, once, via, type Answers } from '../../kit'
import { boostPacket, boostProblem, isFull, packetById } from '../../model/campaigns/cashPackets'

const answers: Answers = via('LumoRequest_activity_php', {
  'RODUvo/yx/api/PrizeCash/checkBoostType'({ shop, fields: { prizeCashId, memberId, boostType } }) {
    return ok({ isHelp: Number(!!boostProblem(shop, packetById(shop, prizeCashId), memberId, boostType)) })
  },

  'RODUvo/yx/api/PrizeCash/boostCash': once(({ shop, fields: { prizeCashId, boostMemberId, boostType } }) => {
    const packet = packetById(shop, prizeCashId)
    const amount = boostPacket(shop, packet, boostMemberId, boostType)
    // Asked after the boost, so the boost that fills the packet already reports status 1.
    return ok({ boostBalanceYuan: amount.toFixed(2), status: Number(isFull(packet)) })
  }),
})

export default answers
