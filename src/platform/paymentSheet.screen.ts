import { expect, it } from 'vitest'
import { host } from '@/host'
import { openClient } from '@tests/client'
import { paymentSheet } from './paymentSheet'

it.each([
  { event: "the phone's back", happen: () => host.pressBack() },
  { event: 'the closing of its page', happen: () => host.redirect('/pages/order/purchaseNotes') },
])('closes with an unknown outcome on $event and frees the client', async ({ happen }) => {
  await openClient('/pages/my/setPage')
  const outcome = paymentSheet('alipay', 'out_trade_no=1')

  await happen()

  expect(await outcome).toBe('unknown')
  expect(document.querySelector('iframe[title=支付]')).toBeNull()
  expect(document.getElementById('app')!.inert).toBe(false)
})
