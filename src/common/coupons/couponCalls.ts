// Path and fields of two calls that the script in index.html sends too.
import { settings } from '@settings'

export const memberCouponsCall = (singleCode: string, marketingType: 'NONE' | 'GROUP' | 'FLASH', memberId: string) =>
  ['MARKNEW/mark/coupons/getSingleMemberCoupons', { singleCode, marketingType, memberId }] as const

export const fullReductionCall = () =>
  ['MARKNEW/mark/coupons/getFullReductionCoupons', { channel: settings.terminalType }] as const
