/*
 * Opens the chat page with altered settings and reads the query that its frame ends up with.
 */
import { expect, it, onTestFinished } from 'vitest'
import { settings } from '@settings'
import { openClient } from '@tests/client'

it("gives the chat the shop's key and the member's number beside its own query", async () => {
  const { webPages } = settings
  // A copy, since the settings are changed in place and must be restored for later tests.
  const former = { ...webPages }
  onTestFinished(() => void Object.assign(webPages, former))
  Object.assign(webPages, { chat: `${webPages.chat}?shop=12`, chatKey: 'key' })

  await openClient('/pages/webView/serviceWebView?isLogin=1')
  // Until the frame has an address the page's own stands in, so that the poll can go on.
  const query = () => new URL(document.querySelector('iframe')?.src || location.href).searchParams
  await expect.poll(() => Object.fromEntries(query())).toEqual({ shop: '12', k: 'key', code: '13800138000' })
})
