/*
 * Checks in a real browser that a strip which scrolls without having been tapped is held by one
 * tap, and that the next tap opens the product.
 */
import { afterEach, expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { host } from '@/host'
import { closeClient, openClient } from '@tests/client'

/**
 * Without a leading slash, as in the routes of `host.pages`; the slash is added for opening.
 */
const ZONE = 'pages/leftSideClassification/leftSideClassification_two'

afterEach(closeClient)

it('stops at the first tap and opens the goods at the second', async () => {
  await openClient('/' + ZONE, { guest: true })
  await expect.element(page.getByRole('heading', { name: '火爆热销中' })).toBeVisible()
  const strip = document.querySelector('.on-offer ul')!
  // Nothing has been tapped yet, so the strip needs time to start by itself.
  await expect.poll(() => strip.scrollLeft, { timeout: 5000 }).toBeGreaterThan(5)
  const goods = strip.querySelectorAll<HTMLElement>('button')[1]!
  const tap = () => {
    for (const type of ['pointerdown', 'pointerup']) goods.dispatchEvent(new PointerEvent(type, { bubbles: true }))
    goods.click()
  }
  tap()
  const place = strip.scrollLeft
  await new Promise((resolve) => setTimeout(resolve, 200))
  // Neither the page nor the position may have changed.
  expect([host.pages.at(-1)!.route, strip.scrollLeft]).toEqual([ZONE, place])
  tap()
  await expect.poll(() => host.pages.at(-1)!.route).toBe('pages/goodsDetails/goodsDetailsPages')
})
