import { Refusal, slice, type Shop } from '../../kit'
import { DAY } from '../../time'
import type { Member } from './members'

const LIFE = 30 * DAY
/** Without the characters that are easily confused: 0, O, 1 and I. */
const ALPHABET = '23456789ABCDEFGHJKLMNPQRSTUVWXYZ'

interface StaffCode {
  code: string
  /** The number of the member whom it is for. */
  phone: string
  made: { by: string; at: number }
  redeemed?: { by: string; at: number }
}

/** Multiplying by an odd number scatters the serial numbers over all 32^8 codes without repeating one. */
function codeFor(serial: number) {
  const scattered = (BigInt(serial) * 679_535_556_991n) % 32n ** 8n
  return [...scattered.toString(32).padStart(8, '0')].map((digit) => ALPHABET[parseInt(digit, 32)]).join('')
}

/** Newest first. The demo employee made one a day, and redeemed four of five. */
export const staffCodes = slice((shop) =>
  Array.from({ length: 42 }, (_, index): StaffCode => {
    const at = shop.now() - (index + 1) * DAY + ((index * 2_837_000) % (DAY / 4))
    return {
      code: codeFor(index + 1),
      phone: String(13905740001 + index),
      made: { by: 'M-2', at },
      redeemed: index % 5 ? { by: 'M-2', at: at + DAY / 12 } : undefined,
    }
  }),
)

export const expiryOf = ({ made }: StaffCode) => made.at + LIFE

export const newestCodeOf = (shop: Shop, phone: string) => staffCodes(shop).find((code) => code.phone === phone)

export function makeCode(shop: Shop, employee: Member, phone: string) {
  const last = newestCodeOf(shop, phone)
  if (last && !last.redeemed && expiryOf(last) > shop.now()) throw new Refusal('该手机号已有未兑换的兑换码')
  const all = staffCodes(shop)
  all.unshift({ code: codeFor(all.length + 1), phone, made: { by: employee.id, at: shop.now() } })
}

export function redeemCode(shop: Shop, employee: Member, text: string) {
  const code = staffCodes(shop).find(({ code }) => code === text.toUpperCase())
  if (!code) throw new Refusal('兑换码不存在')
  if (code.redeemed) throw new Refusal('该兑换码已兑换')
  if (expiryOf(code) <= shop.now()) throw new Refusal('该兑换码已过期')
  code.redeemed = { by: employee.id, at: shop.now() }
}
