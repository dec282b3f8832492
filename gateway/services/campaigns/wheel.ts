/*
 * Serves the lucky wheel: its tiers and prizes, the member's remaining spins, the spin itself,
 * past wins and the points held. Tiers are fixed data from the model, while spins and points are
 * looked up per member. A prize is either goods, recognised by having a code, or points, and the
 * small helpers at the top derive its type, code and id from that.
 */
import { memberOf, ok, once, pageOf, Refusal, yesOrNo, type Answers } from '../../kit'
import { isNewToWheel, spinsLeft, spinsOf, spinWheel, tiers, type Prize, type Tier } from '../../model/campaigns/wheel'
import { goodsOf } from '../../model/goods/goods'
import { heldBy } from '../../model/wallet/wallet'
import { timeText } from '../../time'

const typeOf = (prize: Prize) => ('code' in prize ? 'entity' : 'integral')
const codeOf = (prize: Prize) => ('code' in prize ? prize.code : null)
/**
 * Tier 2's third prize gets 2 * 100 + 2 = 202. Ids stay distinct while a tier has at most 100
 * prizes. The search is by identity, so the prize must be the very object in the tier's list; a
 * copy would give index -1.
 */
const idOf = (tier: Tier, prize: Prize) => tier.id * 100 + tier.prizes.indexOf(prize)

const termsOf = ({ cost, isForNewMembers, spinsPerDay }: Tier) => ({
  paymentValue: cost,
  useNewPeople: yesOrNo(isForNewMembers),
  isshow: 'Y',
  subTitle: `每天<strong>${spinsPerDay}</strong>次`,
})

const answers: Answers = {
  'LOTTERY/lottery/v1/prize'({ shop, origin }) {
    // Goods show their own first picture; points share one fixed picture.
    const pictureOf = (prize: Prize) =>
      'code' in prize ? goodsOf(shop, prize.code).pictures[0] : 'uniapp/activity/luckyWheel/points.webp'
    // The remark names the tier's first prize if any of its prizes has a code, otherwise the third
    // one. Reordering a tier's prizes therefore changes the remark as well as the prize ids.
    return ok(
      tiers.map((tier) => ({
        ...termsOf(tier),
        paymentlevelId: tier.id,
        paymentlevelName: tier.name,
        remarks: `有机会抽中${tier.prizes[tier.prizes.some(codeOf) ? 0 : 2]!.name}`,
        list: tier.prizes.map((prize) => ({
          id: idOf(tier, prize),
          type: typeOf(prize),
          name: prize.name,
          img: `${origin}/pic/${pictureOf(prize)}`,
          singleCode: codeOf(prize),
        })),
      })),
    )
  },

  'LOTTERY/lottery/v1/paymentlevel'(call) {
    const member = memberOf(call)
    return ok({
      isNewPeople: yesOrNo(isNewToWheel(call.shop, member)),
      paymentlevellist: tiers.map((tier) => ({
        ...termsOf(tier),
        id: tier.id,
        name: tier.name,
        dyaUseCount: spinsLeft(call.shop, member, tier),
      })),
    })
  },

  'LOTTERY/lottery/v1/luck': once((call) => {
    // Fields arrive as text, so the tier's id is turned into text before comparing.
    const tier = tiers.find(({ id }) => String(id) === call.fields.paymentlevelId)
    if (!tier) throw new Refusal('档次不存在')
    const prize = spinWheel(call.shop, memberOf(call), tier)
    // Not thrown: a spin without a prize is paid for too, so a resent request must get this reply.
    if (!prize) return { returnCode: 1, message: '未中奖', object: null }
    // The prize id is built as in the prize list, so the page can match the result to a place on
    // the wheel.
    return ok({
      lotteryPaymentlevelId: tier.id,
      lotteryPrizeId: idOf(tier, prize),
      prizeType: typeOf(prize),
      prizeValue: 'points' in prize ? prize.points : 0,
    })
  }),

  'LOTTERY/lottery/v1/serial'(call) {
    // Spins without a prize map to an empty array, which flatMap drops, so both the rows and the
    // total count wins and not spins.
    const wins = spinsOf(call.shop, memberOf(call)).flatMap(({ tier, at, prize }) =>
      prize
        ? {
            updatedAt: timeText(at),
            paymentValue: tier.cost,
            prizeType: typeOf(prize),
            prizeName: prize.name,
            singleCode: codeOf(prize),
          }
        : [],
    )
    return ok({ rows: pageOf(wins, call.fields.pageNum, call.fields.pageSize), total: wins.length })
  },

  'SNSTC/sns/sso/v1/cardInfo': (call) => ({
    returnCode: 0,
    score: heldBy(call.shop, memberOf(call), 'points').toString(),
  }),
}

export default answers
