/*
 * Opens the payment sheet over a page and checks how it settles: as `unknown` when the shopper or
 * the page leaves, otherwise by a message from the frame.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { openClient } from '@tests/client'
import { settings } from '@settings'
import { paymentSheet } from './paymentSheet'

it.each([
  { event: "the phone's back", happen: () => host.pressBack() },
  { event: 'the closing of its page', happen: () => host.redirect('/pages/order/purchaseNotes') },
])('closes with an unknown outcome on $event and frees the client', async ({ happen }) => {
  await openClient('/pages/my/setPage')
  // The frame and its hooks are in place as soon as this call returns, so the event can follow at
  // once.
  const outcome = paymentSheet('alipay', 'out_trade_no=1')

  await happen()

  expect(await outcome).toBe('unknown')
  expect(document.querySelector('iframe[title=支付]')).toBeNull()
  expect(document.getElementById('app')!.inert).toBe(false)
})

it('takes an outcome only from a page of the pay host', async () => {
  await openClient('/pages/my/setPage')
  const outcome = paymentSheet('alipay', 'out_trade_no=1')
  // The sheet also compares the sender's window, so both messages carry the real one and differ in
  // origin.
  const source = document.querySelector<HTMLIFrameElement>('iframe[title=支付]')!.contentWindow
  const report = (origin: string, result: string) =>
    dispatchEvent(new MessageEvent('message', { source, origin, data: { outcome: result } }))

  // Had this one counted, the outcome would be `paid`, since a promise keeps its first result.
  report('https://elsewhere.example', 'paid')
  report(new URL(settings.payHost).origin, 'failed')
  expect(await outcome).toBe('failed')
})
