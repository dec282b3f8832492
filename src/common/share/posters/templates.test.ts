/*
 * Builds posters from small fixtures and checks which texts, prices and strikethroughs their views
 * contain, without drawing anything. The cases overlay the shared `facts` and `goods` with their
 * own fields, so a case lists only what differs from an ordinary product.
 */
import { expect, it } from 'vitest'
import { getMSSharePainting } from './flashLists'
import { share_good_iamge_app } from './goods'
import { gzh_share_json } from './goodsCard'
import { getGoodsDetailShareCommissionPainting } from './goodsLarge'
import { get_new_ZoneShareFive } from './newZone'
import type { Painting } from './painting'

const facts = { sharer: { avatar: 'avatar.png', nickName: '小禾' }, qrCode: 'code.png' }
const goods = { goodsImage: 'a.png', storeName: '精华', salesPrice: '105.00', linePrice: '199.00', futurePrice: '95.5' }

/**
 * Views are joined in drawing order, and pictures and boxes add nothing. A price split into "￥",
 * "95" and ".5" therefore reads as "￥95.5".
 */
const textOf = ({ views }: Painting) => views.map((view) => (view.type === 'text' ? view.content : '')).join('')

// An empty `futurePrice` overrides the 95.5 of `goods`, so the second case shows the sales price:
// "105.00" becomes "￥105".
it.each([
  { share_type: '商品详情', info: {}, shown: '￥95.5预估劵后价' },
  { share_type: '商品详情', info: { futurePrice: '', isActivityGoods: true }, shown: '￥105限时特价' },
  { share_type: '秒杀详情', info: {}, shown: '￥105秒杀价' },
  { share_type: '团购商品详情', info: {}, shown: '￥105团购价' },
  { share_type: '私域团购商品详情', info: { isActivityGoods: true }, shown: '￥105预估劵后价' },
])('writes $shown on the poster of $share_type', ({ share_type, info, shown }) => {
  expect(textOf(share_good_iamge_app({ ...facts, share_type, info: { ...goods, ...info } }))).toContain(shown)
})

it.each([
  { share_type: '商品详情', info: {}, shown: /￥95\.5预估劵后价/ },
  { share_type: '商品详情', info: { futurePrice: '', warehouse: '保税12仓' }, shown: /保税12仓发货.*￥105￥199\.00/ },
  {
    share_type: '秒杀详情',
    info: { flash: { is_activity: true, startTime: '2026-03-15 10:00' } },
    shown: /03月15日 10:00 即时开抢.*惊爆价/,
  },
])('writes $shown on the large poster', ({ share_type, info, shown }) => {
  const poster = getGoodsDetailShareCommissionPainting({ ...facts, share_type, info: { ...goods, ...info } })
  expect(textOf(poster)).toMatch(shown)
})

// "105" and "105.00" are the same amount, so neither may count as a reduction of the other
// although the strings differ.
it.each([
  { prices: {}, isStruck: true },
  { prices: { futurePrice: '105' }, isStruck: false },
  { prices: { futurePrice: '' }, isStruck: true },
  { prices: { futurePrice: '', linePrice: '105.00' }, isStruck: false },
])('strikes a price on the link card only for a reduction: $prices', ({ prices, isStruck }) => {
  const { views } = gzh_share_json({ ...goods, ...prices, share_page: '商品详情' })
  expect(views.some((view) => view.type === 'text' && view.textDecoration === 'line-through')).toBe(isStruck)
})

// `priceViews` drops ".00" unless `keepsZeros` is set.
it('keeps the decimals "00" on the flash list', () => {
  const info = { title: '10:00场', value: [{ shareImage: 'a.png', salesPrice: '99.00', linePrice: '199.00' }] }
  expect(textOf(getMSSharePainting({ ...facts, share_type: '秒杀列表', info }))).toContain('￥199.00￥99.00')
})

it('draws only three coupons and two products of the new-customer zone', () => {
  const numbers = [1, 2, 3, 4]
  const poster = get_new_ZoneShareFive({
    ...facts,
    coupons: numbers.map((number) => ({ discount: 5, dec: `券${number}` })),
    goods: numbers.map((number) => ({ img_url: 'a.png', materTitle: `品${number}`, androidPrice: 9 })),
  })
  // The pattern picks the numbered labels in drawing order, so this also fixes that coupons come
  // before products.
  expect(textOf(poster).match(/[券品]\d/g)).toEqual(['券1', '券2', '券3', '品1', '品2'])
})
