/*
 * Checks how promotion rules turn into tier texts and which promotion a brand's goods share.
 */
import { expect, it } from 'vitest'
import type { GoodsListItem } from '@/common/goods/listRecords'
import { promotionTiers } from './promotion'
import { sharedPromotion } from './useBrand'

// Tiers lacking a number on either side are dropped: '199' has no value and 'x' is no number.
it.each([
  { promoType: 'DISCOUNT', promoRule: '2:0.9,3:0.85', tiers: ['满2件9折', '满3件9折'] },
  { promoType: 'DISCOUNT', promoRule: '2:0.95', tiers: ['满2件9.5折'] },
  { promoType: 'PRODUCT', promoRule: '199:20,,299:40', tiers: ['满199减20', '满299减40'] },
  { promoType: 'PRODUCT', promoRule: '199,x:1', tiers: [] },
  { promoType: 'GIFT', promoRule: '1:1', tiers: [] },
])('reads $promoType $promoRule', ({ tiers, ...goods }) => expect(promotionTiers(goods)).toEqual(tiers))

const goods = (...ids: string[]) =>
  ids.map((promoID) => ({ promoID, promoType: 'PRODUCT', promoRule: `${promoID}:1` }) as GoodsListItem)

// In the tie of 9 and 7, number-like keys are visited in ascending order, so 9 comes last and
// wins.
it.each([
  { items: goods('7', '9', '9'), tiers: ['满9减1'] },
  { items: goods('9', '7'), tiers: ['满9减1'] },
  { items: goods('9', '9', ''), tiers: undefined },
  { items: [], tiers: undefined },
])('a brand announces the promotion of most of its goods %#', ({ items, tiers }) =>
  expect(sharedPromotion(items)?.tiers).toEqual(tiers),
)
