import { afterEach, expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { host } from '@/host'
import { noNetwork, openShop } from '@gateway/testing'
import { closeClient, openClient, showClient } from '@tests/client'

const CATEGORY_PAGE = '/pages/classify/classifyPages'
const TREE = 'PRODUCTTK/category/v1/findAllShows'
const entry = (name: string) => page.getByRole('tab', { name, exact: true })

afterEach(closeClient)

it('marks the group at the top of the page, and jumps to the one that is tapped', async () => {
  await openClient('/pages/development/components?only=category-tree', { guest: true })
  await entry('大牌中小样').click()
  const box = host.pages.at(-1)!.scroller!
  const heading = page.getByRole('heading', { name: '大牌中小样' }).element()
  const place = () => heading.getBoundingClientRect().top
  await expect.element(entry('大牌中小样')).toHaveAttribute('aria-selected', 'true')
  expect(place()).toBeLessThan(box.clientHeight / 2)

  // The last group cannot reach the top: it stays marked until the page is scrolled again.
  await entry('男士护理').click()
  await new Promise((resolve) => setTimeout(resolve, 100))
  await expect.element(entry('男士护理')).toHaveAttribute('aria-selected', 'true')
  box.scrollTop = 0
  await expect.element(entry('面部护理')).toHaveAttribute('aria-selected', 'true')
})

it('keeps the order of its groups after a change of department', async () => {
  await openClient('/pages/tabBar/classifyPages', { guest: true })
  await page.getByRole('button', { name: '家居个护' }).click()
  const scroller = host.pages.at(-1)!.scroller!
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
  shop.reply(TREE, noNetwork)
  await showClient(CATEGORY_PAGE)
  await expect.element(page.getByText('加载失败，请重新加载~~')).toBeVisible()
  shop.reply(TREE)
  await page.getByRole('button', { name: '重新加载' }).click()
  await entry('食品酒水').click()
  await page.getByRole('button', { name: '红酒', exact: true }).click()
  await expect.poll(() => host.pages.at(-1)!.query).toMatchObject({ listType: 'classify', searchVua: '红酒' })
})
