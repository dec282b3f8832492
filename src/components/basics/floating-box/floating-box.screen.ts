/*
 * Scrolls a real search list and measures where the floating service button stands: out and clear
 * of the cart buttons, or tucked in at the right edge.
 */
import { expect, it } from 'vitest'
import { openClient, shown, topPage } from '@tests/client'

const service = shown.getByRole('button', { name: '客服', exact: true })
const carts = shown.getByRole('button', { name: /加入购物车/ })
const boxOf = (element: Element) => element.getBoundingClientRect()
/**
 * One pixel of tolerance allows for fractional positions.
 */
const isOut = () => boxOf(service.element()).right <= boxOf(document.body).right + 1
const scrollTo = (top: number) => topPage().scroller!.scrollTo({ top })

function coversCart() {
  const { top, bottom, left } = boxOf(service.element())
  return carts
    .elements()
    .map(boxOf)
    .some((cart) => cart.right > left && cart.top < bottom && cart.bottom > top)
}

async function openList() {
  await openClient('/pages/search/searchListPages?listType=search&searchVua=霜')
  await expect.element(carts.first()).toBeVisible()
}

it('comes to rest beside the cart buttons wherever the list stops', async () => {
  await openList()
  // These stops are all under the 80 pixels that count as the top, so the box comes out again at
  // rest.
  for (const top of [0, 25, 50, 75]) {
    scrollTo(top)
    // Seeing it tucked first keeps the next check from passing on the old place. At 0 nothing
    // scrolls.
    if (top) await expect.poll(isOut, { interval: 10 }).toBe(false)
    await expect.poll(() => isOut() && !coversCart()).toBe(true)
  }
})

it('tucks in after scrolling down, and a tap on the sliver pulls it out without pressing it', async () => {
  await openList()
  // Past 80 and downwards, so it stays tucked even at rest.
  scrollTo(200)
  await expect.poll(() => boxOf(document.body).right - boxOf(service.element()).left).toBeLessThan(14)

  const { top, left } = boxOf(service.element())
  ;(document.elementFromPoint(left + 4, top + 20) as HTMLElement).click()

  await expect.poll(isOut).toBe(true)
  await expect.element(shown.getByRole('dialog')).not.toBeInTheDocument()
})
