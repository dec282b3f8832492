/*
 * Plays through the variant sheet of a product on the development page: choosing, adding to the
 * cart, changing the quantity and closing.
 */
import { expect, it, vi } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { button, openClient, sees } from '@tests/client'

const sheet = page.getByRole('dialog', { name: '选择规格' })

async function openSheet(state: string) {
  await openClient('/pages/development/components?only=lumo-goods-buy')
  await button(state).click()
}

it('sells only what is chosen and shown', async () => {
  await openSheet('三项')
  await expect.element(sheet).toBeVisible()
  // The sample loads a variant by a timer.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  await button('舒缓保湿').click()
  await button('100ml').click()
  await expect.element(page.getByRole('button', { name: '精华+面霜礼盒' })).toBeDisabled()
  // The record of the new variant is still on its way.
  await expect.element(sheet.getByText('夜间修护 30ml 单瓶装')).toBeVisible()
  // Everything is chosen, but the sheet still shows the old variant, so this tap must not add it
  // or close the sheet.
  await button('加入购物车').click()
  await expect.element(sheet).toBeVisible()

  // Has to run before the real timers return, or the faked one would never fire.
  vi.runOnlyPendingTimers()
  vi.useRealTimers()
  await expect.element(sheet.getByText('舒缓保湿 100ml 单瓶装')).toBeVisible()
  // A second tap on a chosen value clears it, which makes the choice incomplete.
  await button('100ml').click()
  await button('加入购物车').click()
  await sees('请选择规格')
  await button('100ml').click()
  await button('加入购物车').click()
  await expect.element(sheet).not.toBeInTheDocument()
})

it('leaves the quantity to the page, and closes with Escape', async () => {
  await openSheet('两项加购')
  await button('增加数量').click()
  // `force` below skips the wait for an enabled button, which would otherwise never end.
  await button('增加数量').click()
  // The disabled button still reports the tap.
  await button('增加数量').click({ force: true })
  await sees('超出最大限购数量3件')
  await expect.element(page.getByRole('spinbutton')).toHaveValue('3')

  await userEvent.keyboard('{Escape}')
  await expect.element(sheet).not.toBeInTheDocument()
  // Focus goes back to the button that opened the sheet.
  await expect.element(button('两项加购')).toHaveFocus()
})
