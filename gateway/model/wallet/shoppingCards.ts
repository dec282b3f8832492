import { Decimal } from 'decimal.js'
import { Refusal, slice, type Shop } from '../../kit'
import type { Member } from '../member/members'
import { countTopUp } from './rechargeGifts'
import { changeAccount, walletOf } from './wallet'

/** Money outside the balance, from which a member tops it up. */
interface Card {
  holds: Decimal
}

const CARD_PASSWORD = '888888'

/** By the full number: nine digits of in-card number, then the card number. */
const physicalCards = slice(
  () =>
    new Map<string, Card>([
      ['2336007311000001', { holds: new Decimal('5000.00') }],
      ['2336007311000002', { holds: new Decimal('200.50') }],
      ['2336007311000003', { holds: new Decimal('0.00') }],
    ]),
)

/** By member id. */
const electronicCards = slice(
  () =>
    new Map<string, Card>([
      ['M-1', { holds: new Decimal('300.00') }],
      ['M-2', { holds: new Decimal('88.80') }],
    ]),
)

export function physicalCard(shop: Shop, number: string, password: string) {
  const card = physicalCards(shop).get(number)
  if (!card || password !== CARD_PASSWORD) throw new Refusal('卡号或密码错误')
  return card
}

export const electronicCard = (shop: Shop, { id }: Member) => electronicCards(shop).get(id) ?? { holds: new Decimal(0) }

/** Moves yuan from a card into the member's balance. */
export function topUpFrom(shop: Shop, member: Member, card: Card, yuan: string, remark: string) {
  if (!/^\d*\.?\d{0,2}$/.test(yuan) || !(Number(yuan) > 0)) throw new Refusal('充值金额不正确')
  if (card.holds.lt(yuan)) throw new Refusal('充值金额超过卡内余额')
  card.holds = card.holds.minus(yuan)
  changeAccount(shop, member, 'balance', yuan, remark)
}

/** Only these top-ups count for gifts. Returns whether it was the member's first. */
export function topUpFromPhysical(shop: Shop, member: Member, card: Card, yuan: string) {
  topUpFrom(shop, member, card, yuan, '实体卡充值')
  const wallet = walletOf(shop, member)
  const isFirst = !wallet.hasToppedUp
  wallet.hasToppedUp = true
  countTopUp(shop, member, new Decimal(yuan), isFirst)
  return isFirst
}
