import type { PartnerVoucher } from '@/common/coupons/calls'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'

/** A voucher that the partner knows. */
export interface Voucher {
  code: string
  /** The coupon that it is exchanged for; missing once it was redeemed. */
  coupon?: NonNullable<PartnerVoucher['couponsConf']>[number]
  /** `code` is what the field holds at that moment. Resolves to false if that was another voucher than this one. */
  redeem: (memberId: string, code: string) => Promise<boolean>
}

export interface Partner {
  name: string
  /** Between the start and the end of the coupon's period. */
  dash: string
  cleanCode: (typed: string) => string
  find: (code: string) => Promise<Voucher>
}

/** The platforms that sell vouchers for the shop's coupons. */
export const partners = {
  meituan: {
    name: '美团',
    dash: ' - ',
    cleanCode: (typed) => typed.replace(/\s/g, ''),
    async find(code) {
      const { object } = await request.LumoRequest('MARKNEW/mark/coupons/meituan/prepare', { code })
      return {
        code,
        coupon: listOf(object?.couponsConf)[0],
        async redeem(memberId, current) {
          await request.LumoRequest('MARKNEW/mark/coupons/meituan/verify', { code: current, memberId })
          return current === code
        },
      }
    },
  },
  douyin: {
    name: '抖音',
    dash: '-',
    cleanCode: (typed) => typed,
    async find(code) {
      const { object } = await request.LumoRequest('MARKNEW/mark/coupons/douyin/prepare', { code })
      const [certificate] = listOf(object?.certificates)
      const proof = { verifyToken: object?.verify_token ?? '', encryptedCodes: certificate?.encrypted_code ?? '' }
      return {
        code,
        coupon: listOf(certificate?.couponsConf)[0],
        async redeem(memberId) {
          await request.LumoRequest('MARKNEW/mark/coupons/douyin/verify', { ...proof, memberId })
          return true
        },
      }
    },
  },
} satisfies Record<string, Partner>
