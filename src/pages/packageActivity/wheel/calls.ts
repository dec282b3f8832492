import type { Figure } from '@/common/values/sentValues'

export interface WheelPrize {
  id: Figure
  /** "entity" is a product; every other type is points. */
  type: string
  name?: string | null
  img?: string | null
  singleCode?: string | null
}

interface TierTerms {
  /** The points that a spin costs. */
  paymentValue: number
  /** "Y": the tier for new members. */
  useNewPeople: string
  isshow: string
  /** HTML. */
  subTitle?: string | null
}

export interface PrizeTier extends TierTerms {
  paymentlevelId: Figure
  paymentlevelName: string
  remarks?: string | null
  list: WheelPrize[] | null
}

export interface MemberTiers {
  isNewPeople: string
  /** `dyaUseCount`: the spins left today. */
  paymentlevellist: (TierTerms & { id: Figure; name: string; dyaUseCount: number })[] | null
}

export interface SpinResult {
  lotteryPaymentlevelId: Figure
  lotteryPrizeId: Figure
  prizeType: string
  prizeValue: number
}

export interface WheelWin {
  updatedAt: string
  paymentValue: number
  prizeType: string
  prizeName: string
  singleCode?: string | null
}

declare module '@/common/calls' {
  interface Calls {
    'LOTTERY/lottery/v1/prize': { fields: Record<never, never>; reply: Reply<PrizeTier[] | null> }
    'LOTTERY/lottery/v1/paymentlevel': { fields: { memberId: string }; reply: Reply<MemberTiers | null> }
    /** A spin without a prize is refused with the code 1. */
    'LOTTERY/lottery/v1/luck': { fields: { memberId: string; paymentlevelId: string }; reply: Reply<SpinResult | null> }
    'LOTTERY/lottery/v1/serial': {
      fields: { memberId: string; pageNum: number; pageSize: number; isLuck: 'Y' }
      reply: Reply<{ rows: WheelWin[] | null; total: number } | null>
    }
    'SNSTC/sns/sso/v1/cardInfo': {
      /** The unencrypted phone number. */
      fields: { openId?: string; mobileNumber: string }
      reply: { returnCode: number | string; score?: number | string | null }
    }
  }
}
