import { findPublicActivityPage } from '@/common/campaigns/activityPage'
import { loginRequest } from '@/common/member/loginRequest'
import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { amountOf, isSame, textOf } from '@/common/values/sentValues'
import { faceOfLegacy, legacyPeriod, type CouponFace } from '@/components/coupons/coupon-card/couponFace'
import type { CouponPackPage } from './packPage'

/** A batch of 禾岚券 on a claim page. */
export interface LegacyOffer {
  batchCode: string
  face: CouponFace
  isHeld: boolean
  /** The lowest price of the goods that it is for; empty for goods of any price. */
  minimumPrice: string
}

export interface LegacyOffers {
  title?: string
  offers: LegacyOffer[]
}

/** Some of the shop's web addresses lead to the claim page without naming a product. */
const DEFAULT_PRODUCT = 'S994000031496'

export async function findProductOffers(code?: string): Promise<LegacyOffers> {
  const { object } = await request.LumoRequest(
    'MARKETINGTK/coupon/v1/findCouponListBySingleCode',
    { singleCodes: code || DEFAULT_PRODUCT, status: 0, isMerchants: 0 },
    { login: loginRequest.isLogin() },
  )
  const offers = listOf(object?.result).map((coupon) => ({
    batchCode: textOf(coupon.couponNo),
    face: faceOfLegacy({ ...coupon, money: amountOf(coupon.money) }, [
      legacyPeriod(coupon.issueDate, coupon.validityDate),
    ]),
    isHeld: isSame(coupon.isObtain, 1),
    minimumPrice: textOf(coupon.ruleObject?.songAccount),
  }))
  return { offers }
}

/** The page is the same for everybody, so it doesn't know which coupons the member holds. */
export async function findActivityOffers(alias = ''): Promise<LegacyOffers> {
  if (!alias.startsWith('coupon22')) throw new NotFoundError('活动优惠券规则不匹配！')
  const page = await findPublicActivityPage<CouponPackPage>(alias)
  const offers = listOf(page?.coupon_infos).map(({ couponNo, name, unitMaxMoney, useRules, start, end }) => ({
    batchCode: textOf(couponNo),
    face: faceOfLegacy({ couponDefName: name, money: amountOf(unitMaxMoney), useRules: useRules ?? '' }, [
      legacyPeriod(start, end),
    ]),
    isHeld: false,
    minimumPrice: '',
  }))
  return { title: offers.length ? page?.title : undefined, offers }
}
