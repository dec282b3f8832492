import { expect, it } from 'vitest'
import type { GoodsListItem } from '@/common/goods/listRecords'
import { promotionSteps } from './promotion'
import { sharedPromotion } from './useBrand'

it.each([
  { promoType: 'DISCOUNT', promoRule: '2:0.9,3:0.85', steps: ['满2件9折', '满3件9折'] },
  { promoType: 'DISCOUNT', promoRule: '2:0.95', steps: ['满2件9.5折'] },
  { promoType: 'PRODUCT', promoRule: '199:20,,299:40', steps: ['满199减20', '满299减40'] },
  { promoType: 'PRODUCT', promoRule: '199,x:1', steps: [] },
  { promoType: 'GIFT', promoRule: '1:1', steps: [] },
])('reads $promoType $promoRule', ({ steps, ...goods }) => expect(promotionSteps(goods)).toEqual(steps))

const goods = (...ids: string[]) =>
  ids.map((promoID) => ({ promoID, promoType: 'PRODUCT', promoRule: `${promoID}:1` }) as GoodsListItem)

it.each([
  { items: goods('7', '9', '9'), steps: ['满9减1'] },
  { items: goods('9', '7'), steps: ['满9减1'] },
  { items: goods('9', '9', ''), steps: undefined },
  { items: [], steps: undefined },
])('a brand announces the promotion of most of its goods %#', ({ items, steps }) =>
  expect(sharedPromotion(items)?.steps).toEqual(steps),
)
