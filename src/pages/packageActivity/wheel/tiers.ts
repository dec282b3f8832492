import { listOf } from '@/common/values/listOf'
import type { MemberTiers, PrizeTier, WheelPrize } from './calls'

/** A cell without a prize reads "谢谢惠顾". */
export type Cell = WheelPrize | undefined
export type Tier = ReturnType<typeof offeredTiers>[number]

function cellsOf(prizes: WheelPrize[]): Cell[] {
  return [...prizes.slice(0, -1), undefined, ...prizes.slice(-1)]
}

const guestTiers = (prizeTiers: PrizeTier[]) =>
  prizeTiers
    .toSorted((first, second) => first.paymentValue - second.paymentValue)
    .map((tier) => ({ ...tier, id: tier.paymentlevelId, name: tier.paymentlevelName, dyaUseCount: 1 }))

/** The tiers to choose from. A new member gets the tier for new members instead of the free one. */
export function offeredTiers(prizeTiers: PrizeTier[], member?: MemberTiers) {
  const isNew = member?.isNewPeople === 'Y'
  return (member ? listOf(member.paymentlevellist) : guestTiers(prizeTiers))
    .filter(({ isshow }) => isshow === 'Y')
    .filter(({ useNewPeople, paymentValue }) => (useNewPeople === 'Y' ? isNew : !isNew || paymentValue > 0))
    .map(({ id, name, subTitle, paymentValue, useNewPeople, dyaUseCount }) => {
      const prizes = prizeTiers.find(({ paymentlevelId }) => String(paymentlevelId) === String(id))
      return {
        id: String(id),
        name: name.replaceAll('\\n', '\n'),
        subTitle: subTitle?.replaceAll('\\', ''),
        slogan: prizes?.remarks,
        cost: Number(paymentValue),
        isForNewMembers: useNewPeople === 'Y',
        isUsedUp: dyaUseCount < 1,
        cells: cellsOf(listOf(prizes?.list)),
      }
    })
}

/** The tier for new members, else the one chosen before, else the free one, else the first. */
export const selectTier = (tiers: Tier[], chosenId: string) =>
  tiers.find(({ isForNewMembers }) => isForNewMembers) ??
  tiers.find(({ id }) => id === chosenId) ??
  tiers.findLast(({ cost }) => cost < 1) ??
  tiers[0]
