/*
 * Runs `addToCart` against a shop whose replies are set by address, and checks its result, the
 * toast and the calls that were sent. Spies on the shared prompt and host objects catch what the
 * shopper would see.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { host } from '@/host'
import { held, lostReply, noNetwork, openShop } from '@gateway/testing'
import { addToCart, textAtCodeZero } from './addToCart'

const ADD = 'ORDERTK/cart/v1/saveOrUpdateCart'
const COUNT = 'ORDERTK/cart/v1/countNumber'

// The spied objects outlive a test, so calls left over from one would break the exactly-once
// checks of the next.
beforeEach(() => void vi.restoreAllMocks())

/**
 * Gives the fixed text at code 0 and the server's message at '200', here "已加入".
 */
const ofPost = { successText: textAtCodeZero('添加购物成功！') }

it.each([
  { returnCode: 0, text: '添加购物车成功！' },
  { returnCode: '200', text: '添加购物车成功！' },
  { returnCode: 0, of: 'a post', options: ofPost, text: '添加购物成功！' },
  { returnCode: '200', of: 'a post', options: ofPost, text: '已加入' },
])('after code $returnCode toasts "$text" and updates the badge', async ({ returnCode, options, text }) => {
  const shop = openShop()
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
  const setTabBadge = vi.spyOn(host, 'setTabBadge')
  shop.reply(ADD, { returnCode, message: '已加入' })
  shop.reply(COUNT, { returnCode: 0, object: 3 })

  expect(await addToCart('S654000191586', options)).toBe(true)

  // The fields are compared as sent, hence as texts: the code passes `true` and 1.
  expect(shop.calls(ADD)[0]).toMatchObject({ singleCode: 'S654000191586', figureUpFlag: 'true', qty: '1' })
  expect(JSON.parse(shop.calls(ADD)[0]!.thirdPartyInfo!)).toMatchObject({ singleCode: 'S654000191586' })
  expect(toast).toHaveBeenCalledExactlyOnceWith(text)
  // `addToCart` resolves without waiting for the badge, so the count may come later.
  await vi.waitFor(() => expect(setTabBadge).toHaveBeenCalledWith(3, '3'))
})

it.each([
  { options: {}, pieces: ['S1', 'S2'] },
  { options: { countsEachTap: true }, pieces: ['S1', 'S1', 'S2'] },
])('while the server is slow, adds $pieces with $options', async ({ options, pieces }) => {
  const shop = openShop()
  const slow = held()
  shop.reply(ADD, slow.reply)
  // All three start before the first reply is released. By default the second S1 is dropped while
  // the first is pending; S2 has a key of its own and goes out.
  const taps = ['S1', 'S1', 'S2'].map((code) => addToCart(code, options))
  slow.release()
  await Promise.all(taps)

  expect(shop.calls(ADD).map(({ singleCode }) => singleCode)).toEqual(pieces)
  // Once answered, S1 is free again and adds one more call: 2 + 1, or 3 + 1 when each tap counts.
  await addToCart('S1', options)
  expect(shop.calls(ADD)).toHaveLength(pieces.length + 1)
})

it('toasts the reason for a refusal', async () => {
  const shop = openShop()
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
  shop.reply(ADD, { returnCode: -2, message: '库存不足' })

  expect(await addToCart('S654000191586')).toBe(false)

  expect(toast).toHaveBeenCalledWith('库存不足')
  // A refusal returns before the badge is refreshed.
  expect(shop.calls(COUNT)).toEqual([])
})

it.each([
  {
    what: 'says how many the cart holds when the reply was lost',
    reply: lostReply,
    isAdded: true,
    text: '购物车中已有2件该商品',
  },
  { what: 'reports a call that never arrived', reply: noNetwork, isAdded: false, text: /网络异常/ },
])('$what', async ({ reply, isAdded, text }) => {
  const shop = openShop()
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
  shop.reply(ADD, reply)

  expect(await addToCart('S654000191586', { qty: 2 })).toBe(isAdded)

  expect(toast).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(text))
  // No second try, even after a lost reply: it would raise the quantity again if the first had
  // arrived.
  expect(shop.calls(ADD)).toHaveLength(1)
})

it('sends nothing for a guest', async () => {
  const shop = openShop({ guest: true })
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')

  expect(await addToCart('S654000191586')).toBe(false)

  expect(toast).toHaveBeenCalledWith('请登录')
  expect(shop.calls(ADD)).toEqual([])
})
