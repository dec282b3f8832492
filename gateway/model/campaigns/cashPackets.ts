import { Decimal } from 'decimal.js'
import { Refusal, slice, type Shop } from '../../kit'
import { DAY, isToday } from '../../time'

/** A cash red packet, which boosts fill up to the target before it expires. Amounts are yuan. */
interface CashPacket {
  id: string
  balance: Decimal
  endsAt: number
  boosts: { memberId: string; kind: string; at: number }[]
}

const TARGET = new Decimal(100)

// Packets are opened in the mini program, so the stand-in only has these.
const packets = slice((shop): CashPacket[] => [
  { id: 'P1', balance: new Decimal('96.40'), endsAt: shop.now() + DAY, boosts: [] },
  { id: 'P2', balance: new Decimal('99.99'), endsAt: shop.now() + DAY, boosts: [] },
])

export function packetById(shop: Shop, id: string) {
  const packet = packets(shop).find((one) => one.id === id)
  if (!packet) throw new Refusal('红包不存在')
  return packet
}

export const isFull = ({ balance }: CashPacket) => balance.gte(TARGET)

/** Why the member cannot give this kind of boost now; each kind counts once a day. */
export function boostProblem(shop: Shop, packet: CashPacket, memberId: string, kind: string) {
  if (isFull(packet)) return '红包已满100元'
  if (packet.endsAt <= shop.now()) return '红包已失效'
  const today = packet.boosts.filter(({ at }) => isToday(shop, at))
  if (today.some((boost) => boost.memberId === memberId && boost.kind === kind)) return '今天已经助力过了'
}

/** Adds a tenth of what is missing, at least one fen, and returns that amount. */
export function boostPacket(shop: Shop, packet: CashPacket, memberId: string, kind: string) {
  const problem = boostProblem(shop, packet, memberId, kind)
  if (problem) throw new Refusal(problem, -3)
  const amount = Decimal.max('0.01', TARGET.minus(packet.balance).div(10).toDecimalPlaces(2))
  packet.balance = packet.balance.plus(amount)
  packet.boosts.push({ memberId, kind, at: shop.now() })
  return amount
}
