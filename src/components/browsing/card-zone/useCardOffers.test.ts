/*
 * Follows the card themes and exclusive prices through logins and logouts, then checks how a
 * product's prices are worked out. Replies come from `openShop`, and `PRICED` selects a member who
 * gets both blocks.
 */
import { expect, it } from 'vitest'
import { loginRequest } from '@/common/member/loginRequest'
import { after, logIn, openShop } from '@gateway/testing'
import { useCardOffers } from './useCardOffers'

const PRICES = 'MARKETINGTK/cardconfig/singleget'
/** A member whose level gets exclusive prices. */
const PRICED = '13800138001'

it('requests the blocks of a member once per session, and never shows them to the next', async () => {
  const shop = openShop({ guest: true })
  const { themes, offers, load } = useCardOffers()
  await load()
  // A guest gets no blocks.
  expect(themes.value).toBeUndefined()

  logIn(shop, PRICED)
  await load()
  await load()
  expect(themes.value!.length).toBeGreaterThan(0)
  expect(offers.value!.length).toBeGreaterThan(0)
  expect(shop.calls(PRICES)).toHaveLength(1)

  loginRequest.LogOut()
  logIn(shop)
  const loading = load()
  // Checked before the load is awaited: the former member's blocks must be gone at once, not just
  // replaced later.
  expect(themes.value).toBeUndefined()
  await loading
  expect(themes.value!.length).toBeGreaterThan(0)
  // This member gets themes but no exclusive prices.
  expect(offers.value).toBeUndefined()
})

it('drops a response that arrives after the logout', async () => {
  const shop = openShop({ mobile: PRICED })
  shop.reply(PRICES, after(50))
  const { offers, load } = useCardOffers()
  const late = load()
  loginRequest.LogOut()
  await load()
  // Waits until the delayed reply has been handled; an earlier check would pass without proving
  // anything.
  await late
  expect(offers.value).toBeUndefined()
})

it.each([
  { promoPrice: 20, shown: { price: 20, formerPrice: 30, saving: 10 } },
  { promoPrice: 40, shown: { price: 40, formerPrice: 30, saving: 0 } },
  { promoPrice: null, shown: { price: 30, formerPrice: 45.1, saving: 15.1 } },
  { promoPrice: 0, shown: { price: 30, formerPrice: 45.1, saving: 15.1 } },
])('offers a product with a price of $promoPrice for $shown.price', async ({ promoPrice, shown }) => {
  const shop = openShop({ mobile: PRICED })
  const goods = { singleCode: 'S1', singleTitle: '面霜', pic: 'a.webp', originPrice: 45.1, salesPrice: 30, promoPrice }
  shop.reply(PRICES, { returnCode: 0, object: [goods] })
  const { offers, load } = useCardOffers()
  await load()
  expect(offers.value).toMatchObject([shown])
})
