/*
 * Drives the category tree in a real browser as a guest: which group is marked while the page
 * scrolls, where a tap on a group takes it, and how it recovers from a failed load. The marked
 * group is read from `aria-selected` of its tab, and positions come from the page's own scroller.
 * Most checks poll, because marks and routes follow a tap with some delay.
 */
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { noNetwork, openShop } from '@gateway/testing'
import { openClient, sees, showClient, topPage } from '@tests/client'
import { pause } from '@tests/pause'

const CATEGORY_PAGE = '/pages/classify/classifyPages'
const TREE = 'PRODUCTTK/category/v1/findAllShows'
/**
 * Exact, because a name would otherwise also match tabs that merely contain it.
 */
const entry = (name: string) => page.getByRole('tab', { name, exact: true })

it('marks the group at the top of the page, and jumps to the one that is tapped', async () => {
  await openClient('/pages/development/components?only=category-tree', { guest: true })
  await entry('大牌中小样').click()
  const box = topPage().scroller!
  const heading = page.getByRole('heading', { name: '大牌中小样' }).element()
  const place = () => heading.getBoundingClientRect().top
  await expect.element(entry('大牌中小样')).toHaveAttribute('aria-selected', 'true')
  expect(place()).toBeLessThan(box.clientHeight / 2)

  // The last group cannot reach the top: it stays marked until the page is scrolled again.
  await entry('男士护理').click()
  // Gives scroll events of the jump time to arrive; a mark that they move away would otherwise go
  // unnoticed.
  await pause(100)
  await expect.element(entry('男士护理')).toHaveAttribute('aria-selected', 'true')
  // Stands for the shopper's own scrolling, which ends the mark that the tap had set.
  box.scrollTop = 0
  await expect.element(entry('面部护理')).toHaveAttribute('aria-selected', 'true')
})

it('keeps the order of its groups after a change of department', async () => {
  await openClient('/pages/tabBar/classifyPages', { guest: true })
  await page.getByRole('button', { name: '家居个护' }).click()
  const scroller = topPage().scroller!
  await expect.element(entry('洗护清洁')).toHaveAttribute('aria-selected', 'true')
  await entry('轻奢名品').click()
  expect(scroller.scrollTop).toBeGreaterThan(0)
  await entry('洗护清洁').click()
  expect(scroller.scrollTop).toBe(0)
})

it('returns to the first group when the chosen department is tapped again', async () => {
  await openClient('/pages/tabBar/classifyPages', { guest: true })
  await entry('大牌中小样').click()
  await page.getByRole('button', { name: '美妆护肤' }).click()
  await expect.element(entry('面部护理')).toHaveAttribute('aria-selected', 'true')
})

it('opens a category after a failed load was retried', async () => {
  const shop = openShop({ guest: true })
  // Set before the page opens, so that its first load already fails.
  shop.reply(TREE, noNetwork)
  await showClient(CATEGORY_PAGE)
  await sees('加载失败，请重新加载~~')
  // Without an answer of its own, the call succeeds again.
  shop.reply(TREE)
  await page.getByRole('button', { name: '重新加载' }).click()
  await entry('食品酒水').click()
  await page.getByRole('button', { name: '红酒', exact: true }).click()
  await expect.poll(() => topPage().query).toMatchObject({ listType: 'classify', searchVua: '红酒' })
})
