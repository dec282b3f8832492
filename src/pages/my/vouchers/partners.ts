import type { PartnerVoucher } from '@/common/coupons/calls'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'

/** A voucher that the partner knows. */
export interface Voucher {
  code: string
  /** The coupon that it is exchanged for; missing once it was redeemed. */
  coupon?: NonNullable<PartnerVoucher['couponsConf']>[number]
  redeem: (memberId: string) => Promise<unknown>
}

export interface Partner {
  name: string
  /** Between the start and the end of the coupon's period. */
  dash: string
  /** Redeems the code that the field holds at that moment, not the one that was looked up. */
  redeemsTypedCode?: boolean
  find: (code: string) => Promise<Voucher>
}

/** The platforms that sell vouchers for the shop's coupons. */
export const partners = {
  meituan: {
    name: '美团',
    dash: ' - ',
    redeemsTypedCode: true,
    async find(code) {
      const { object } = await request.LumoRequest('MARKNEW/mark/coupons/meituan/prepare', { code })
      return {
        code,
        coupon: listOf(object?.couponsConf)[0],
        redeem: (memberId) => request.LumoRequest('MARKNEW/mark/coupons/meituan/verify', { code, memberId }),
      }
    },
  },
  douyin: {
    name: '抖音',
    dash: '-',
    async find(code) {
      const { object } = await request.LumoRequest('MARKNEW/mark/coupons/douyin/prepare', { code })
      const [certificate] = listOf(object?.certificates)
      const proof = { verifyToken: object?.verify_token ?? '', encryptedCodes: certificate?.encrypted_code ?? '' }
      return {
        code,
        coupon: listOf(certificate?.couponsConf)[0],
        redeem: (memberId) => request.LumoRequest('MARKNEW/mark/coupons/douyin/verify', { ...proof, memberId }),
      }
    },
  },
} satisfies Record<string, Partner>
