import { Decimal } from 'decimal.js'
import { DAY, HOUR } from '../time'

export interface Promotion {
  id: string
  /** A flash price, a special price for several days, an amount off, or a percentage off. */
  kind: 'FLASH' | 'LABEL' | 'PRODUCT' | 'DISCOUNT'
  name: string
  /** Shown in brackets before its products' titles. */
  titleLabel?: string
  /** The style of the price tag on its products' pictures. */
  tag?: 'template11' | 'template12' | 'template13'
  startsAt: number
  endsAt: number
  takesCoupons: boolean
  /** Tiers: an amount off from a minimum spend (PRODUCT), or a price factor from a minimum quantity (DISCOUNT). */
  steps: { from: number; off: string }[]
  /** By product code: the promotional price and its stock, if the promotion sets one. */
  offers: Map<string, { price?: string; stock?: number }>
}

type Plan = Pick<Promotion, 'id' | 'kind' | 'name' | 'titleLabel' | 'tag'> & {
  /** Milliseconds since the stand-in started. */
  from: number
  to: number
  /** The fraction of the price that remains. */
  priceShare?: string
  stock?: number
  steps?: Promotion['steps']
  takesCoupons?: boolean
}

/** Products are assigned these sets of promotions in rotation. */
const plans: Plan[][] = [
  [
    {
      id: '30101',
      kind: 'LABEL',
      name: '限时特价',
      tag: 'template11',
      from: -DAY,
      to: 2 * DAY + 3 * HOUR,
      priceShare: '0.79',
    },
  ],
  [
    {
      id: '30201',
      kind: 'PRODUCT',
      name: '全球好物满减',
      from: -3 * DAY,
      to: 12 * DAY,
      takesCoupons: true,
      // Deliberately unsorted, as the real service sends them.
      steps: [
        { from: 299, off: '40' },
        { from: 99, off: '10' },
        { from: 599, off: '100' },
      ],
    },
  ],
  [],
  [
    {
      id: '30301',
      kind: 'DISCOUNT',
      name: '多件多折',
      from: -2 * DAY,
      to: 9 * DAY,
      takesCoupons: true,
      steps: [
        { from: 2, off: '0.95' },
        { from: 3, off: '0.85' },
      ],
    },
  ],
  [{ id: '30102', kind: 'LABEL', name: '周末特价', from: 2 * DAY, to: 4 * DAY, priceShare: '0.7' }],
  [],
  [{ id: '30401', kind: 'FLASH', name: '今日限量', from: -HOUR, to: 20 * HOUR, priceShare: '0.65', stock: 30 }],
  [{ id: '30103', kind: 'LABEL', name: '上周特价', from: -9 * DAY, to: -2 * DAY, priceShare: '0.75' }],
  [
    // Starts after the special price: both at once would show a lower price than the checkout charges.
    { id: '30202', kind: 'PRODUCT', name: '满减专场', from: 5 * DAY, to: 12 * DAY, steps: [{ from: 199, off: '30' }] },
    {
      id: '30104',
      kind: 'LABEL',
      name: '会员日特价',
      tag: 'template13',
      from: -DAY,
      to: 5 * DAY,
      priceShare: '0.88',
      takesCoupons: true,
    },
  ],
  [],
  [{ id: '30402', kind: 'FLASH', name: '明日限量', from: 20 * HOUR, to: 44 * HOUR, priceShare: '0.6', stock: 30 }],
  [
    {
      id: '30203',
      kind: 'PRODUCT',
      name: '品牌直降',
      titleLabel: '品牌直降',
      tag: 'template12',
      from: -DAY,
      to: 7 * DAY,
      priceShare: '0.9',
      takesCoupons: true,
    },
  ],
  [{ id: '30105', kind: 'LABEL', name: '尾货特价', from: -DAY, to: 3 * DAY, priceShare: '0.5', stock: 0 }],
]

/** Products that links expect at their regular price. */
const plain = new Set(['S654000191586'])

export function openPromotions(
  goods: { code: string; productCode: string; price: string }[],
  now: number,
): Promotion[] {
  const products = [...new Set(goods.map(({ productCode }) => productCode))]
  const plainProducts = new Set(goods.filter(({ code }) => plain.has(code)).map(({ productCode }) => productCode))
  const place = new Map(products.map((code, index) => [code, plainProducts.has(code) ? -1 : index % plans.length]))

  return plans.flatMap((group, index) => {
    const members = goods.filter(({ productCode }) => place.get(productCode) === index)
    return group.map(({ from, to, priceShare, stock, steps = [], takesCoupons = false, ...plan }) => ({
      ...plan,
      startsAt: now + from,
      endsAt: now + to,
      takesCoupons,
      steps,
      offers: new Map(
        members.map(({ code, price }) => [
          code,
          priceShare ? { price: new Decimal(price).times(priceShare).toDecimalPlaces(1).toFixed(2), stock } : {},
        ]),
      ),
    }))
  })
}
