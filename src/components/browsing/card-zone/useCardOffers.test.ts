import { expect, it } from 'vitest'
import { loginRequest } from '@/common/member/loginRequest'
import { after, logIn, openShop } from '@gateway/testing'
import { useCardOffers } from './useCardOffers'

const PRICES = 'MARKETINGTK/cardconfig/singleget'
/** Of the level that has prices of its own. */
const PRICED = '13800138001'

it('shows each member only what is theirs, asked for once in a session', async () => {
  const shop = openShop({ guest: true })
  const { themes, offers, load } = useCardOffers()
  await load()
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
  expect(themes.value).toBeUndefined()
  await loading
  expect(themes.value!.length).toBeGreaterThan(0)
  expect(offers.value).toBeUndefined()
})

it('drops an answer that comes after the logout', async () => {
  const shop = openShop({ mobile: PRICED })
  shop.reply(PRICES, after(50))
  const { offers, load } = useCardOffers()
  const late = load()
  loginRequest.LogOut()
  await load()
  await late
  expect(offers.value).toBeUndefined()
})

it.each([
  { promoPrice: 20, shown: { price: 20, formerPrice: 30, saving: 10 } },
  { promoPrice: 40, shown: { price: 40, formerPrice: 30, saving: 0 } },
  { promoPrice: null, shown: { price: 30, formerPrice: 45.1, saving: 15.1 } },
  { promoPrice: 0, shown: { price: 30, formerPrice: 45.1, saving: 15.1 } },
])('offers a goods with a price of $promoPrice for $shown.price', async ({ promoPrice, shown }) => {
  const shop = openShop({ mobile: PRICED })
  const goods = { singleCode: 'S1', singleTitle: '面霜', pic: 'a.webp', originPrice: 45.1, salesPrice: 30, promoPrice }
  shop.reply(PRICES, { returnCode: 0, object: [goods] })
  const { offers, load } = useCardOffers()
  await load()
  expect(offers.value).toMatchObject([shown])
})
