/*
 * Scrolls two real pages and reads the header's computed colour: one bar fades in, where 22 of 44
 * px give 0.5, and the other turns solid beyond 100 px.
 */
import { expect, it } from 'vitest'
import { openClient } from '@tests/client'

it.each([
  {
    address: '/pages/cms/lifeMiniSupermarketPage?c=1',
    backgrounds: { 0: 'rgba(205, 228, 255, 0)', 22: 'rgba(205, 228, 255, 0.5)', 45: 'rgb(205, 228, 255)' },
  },
  {
    address: '/pages/goodsDetails/multipleSubjects?configId=1&msid=4201',
    backgrounds: { 100: 'rgba(0, 0, 0, 0)', 101: 'rgb(244, 217, 249)' },
  },
])('colours the title bar of $address by the scroll offset', async ({ address, backgrounds }) => {
  await openClient(address)
  const scroller = document.querySelector('.scroller')!
  // The browser caps `scrollTop`, so the content must first be long enough for the greatest
  // offset, 101.
  await expect.poll(() => scroller.scrollHeight - scroller.clientHeight).toBeGreaterThan(101)

  for (const [offset, background] of Object.entries(backgrounds)) {
    scroller.scrollTop = Number(offset)
    // Scroll events are dispatched with the next frame.
    await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
    await expect.poll(() => getComputedStyle(scroller.querySelector('header')!).backgroundColor).toBe(background)
  }
})
