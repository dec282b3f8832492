/*
 * Drives pop-ups in a running app, with the same sample component on two pages. Each test starts
 * with the second page open above the first, so the number of pages tells whether a step closed a
 * pop-up or left the page. Focus and the `inert` attribute show what the user can reach.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { startApp } from '@/App'
import { host } from '@/host'
import { openShop } from '@gateway/testing'
import { button } from '@tests/client'
import sample from './shop-popup.sample.vue'

const dialog = (name: string) => page.getByRole('dialog', { name })

/**
 * `inert` may sit on an ancestor, as whole branches of the page are frozen at their top element.
 */
const isFrozen = (found: ReturnType<typeof button>) => found.element().closest('[inert]') !== null

let app: Awaited<ReturnType<typeof startApp>>

beforeEach(async () => {
  openShop()
  document.body.innerHTML = '<div id="app"></div>'
  const table = {
    rows: { 'test/below': {}, 'test/popups': { title: '弹窗', titleBar: true } },
    screens: { 'test/below': async () => ({ default: sample }), 'test/popups': async () => ({ default: sample }) },
  }
  app = await startApp('/test/below', { history: false, table, loadTable: async () => table })
  await host.push('/test/popups')
})
afterEach(() => app.unmount())

it('closes only the top pop-up by the phone’s back and Escape, and gives the focus back', async () => {
  await button('卡片').click()
  await button('再开一个').click()
  await expect.element(dialog('第二层')).toHaveFocus()

  host.pressBack()
  await expect.element(dialog('第二层')).not.toBeInTheDocument()
  await expect.element(button('再开一个')).toHaveFocus()

  await userEvent.keyboard('{Escape}')
  await expect.element(dialog('温馨提示')).not.toBeInTheDocument()
  await expect.element(button('卡片')).toHaveFocus()
  // Back and Escape have closed one pop-up each and no page. The next back finds no pop-up, so it
  // closes the page.
  expect(host.pages).toHaveLength(2)

  host.pressBack()
  expect(host.pages).toHaveLength(1)
})

it('keeps the focus inside, and the title bar within reach where it should', async () => {
  await button('卡片').click()
  await expect.element(dialog('温馨提示')).toHaveFocus()
  // An ordinary pop-up freezes the title bar as well.
  expect(isFrozen(button('返回'))).toBe(true)
  await userEvent.keyboard('{Escape}')

  await button('必须回答').click()
  await expect.element(dialog('必须回答')).toHaveFocus()
  // The rest of the page is frozen here, while the title bar's button still works below.
  expect(isFrozen(button('底部面板'))).toBe(true)
  // This pop-up ignores Escape, so leaving the page is the way out.
  await userEvent.keyboard('{Escape}')
  await expect.element(dialog('必须回答')).toBeVisible()

  await button('返回').click()
  expect(host.pages).toHaveLength(1)
})
