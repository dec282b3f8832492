/*
 * Checks that a gift code is sent only once, both while a first attempt is still running and after
 * one whose answer never came.
 */
import { expect, it } from 'vitest'
import { heldBy } from '@gateway/model/wallet/wallet'
import { noNetwork, openShop } from '@gateway/testing'
import { useGiftVoucher } from './useGiftVoucher'

const RECHARGE = 'RODUvo/yx/index.php/api/RedeemCode/doRecharge'

it('raises the balance once for two taps', async () => {
  const shop = openShop()
  const balance = () => heldBy(shop.shop, { id: 'M-1' }, 'balance')
  const before = balance()
  const { code, recharge } = useGiftVoucher()
  code.value = 'LIPIN00002'
  // Both calls start before either ends, so no unconfirmed code is stored yet that could stop the
  // second.
  await Promise.all([recharge(), recharge()])
  expect(shop.calls(RECHARGE)).toHaveLength(1)
  expect(balance().minus(before).toString()).toBe('88.8')
})

it('neither reports a failure nor sends the code again when the server did not answer', async () => {
  const shop = openShop()
  shop.reply(RECHARGE, noNetwork)
  const { code, outcome, recharge } = useGiftVoucher()
  code.value = 'LIPIN00001'
  await recharge()
  // The first attempt stored the code as unconfirmed, so this one returns before it sends anything
  // or clears the outcome.
  await recharge()
  expect(outcome.value?.kind).toBe('unknown')
  expect(shop.calls(RECHARGE)).toHaveLength(1)
})
