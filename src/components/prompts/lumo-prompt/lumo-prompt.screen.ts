/*
 * Mounts the prompts in a browser and checks what they report to the page, that a forced update
 * leaves no way out, and which figures the daily special settles on.
 */
import { expect, it, vi } from 'vitest'
import { render } from 'vitest-browser-vue'
import { page } from 'vitest/browser'
import { ms_imputed_price } from '@/common/campaigns/priceCard'
import '@/look/tokens.css'
import '@/look/base.css'
import AppUpdate from './AppUpdate.vue'
import { commentHint, messageNotifications, newPeoplePrompt } from './prompts'
import PunchCardDetails from './punchCardDetails.vue'

const tap = (name: string) => page.getByRole('button', { name, exact: true }).click()

// A button's own event comes before the card's tap event. 去看看 shares its event with the card and
// is still heard once, while 关闭 raises no tap event at all.
it.each([
  [messageNotifications, 'show_commentHint', '取消', ['clickShutDownCommentHint', 'jumpCommentHint']],
  [messageNotifications, 'show_commentHint', '确定', ['click_confirm', 'jumpCommentHint']],
  [commentHint, 'show_commentHint', '去评价', ['click_subscription', 'jumpCommentHint']],
  [newPeoplePrompt, 'show_newPeoplePrompt', '去看看', ['jump_newPeoplePrompt']],
  [newPeoplePrompt, 'show_newPeoplePrompt', '关闭', ['close_newPeoplePrompt']],
] as const)('emits the expected events %#', async (prompt, show, button, events) => {
  const heard: string[] = []
  // Vue looks up a listener as "on" plus the capitalised event name, so click_confirm needs
  // onClick_confirm.
  const listeners = ['clickShutDownCommentHint', 'jumpCommentHint', 'click_confirm', 'click_subscription']
    .concat('jump_newPeoplePrompt', 'close_newPeoplePrompt')
    .map((name) => [`on${name[0]!.toUpperCase()}${name.slice(1)}`, () => heard.push(name)])
  render(prompt as never, { props: { [show]: true, ...Object.fromEntries(listeners) } })
  await tap(button)
  expect(heard).toEqual(events)
})

it('cannot be dismissed when the update is forced', async () => {
  const onAPPClickShutDownBounced = vi.fn()
  const props = { APPShowJumpWeixinMp: true, forcedUpgrade: false, onAPPClickShutDownBounced }
  const { rerender } = render(AppUpdate, { props })
  await tap('稍后更新')
  expect(onAPPClickShutDownBounced).toHaveBeenCalledOnce()

  await rerender({ forcedUpgrade: true })
  // Without exact, 更新 would also match 稍后更新.
  await expect.element(page.getByRole('button', { name: '更新', exact: true })).toBeVisible()
  // A single button left proves that both postponing and closing are gone.
  expect(page.getByRole('button').all()).toHaveLength(1)
})

it('counts the prices of a daily special up to their exact amounts, also when it opens again', async () => {
  const special = (productTitle: string, price: number) =>
    ms_imputed_price(
      { price, salePrice: 1079, productTitle, productImg: '', defaultSkuId: productTitle, singleCode: 'S1' },
      100,
    )
  // Turns off the stub that the test library puts in place of transitions, so the real one runs.
  const { rerender } = await render(PunchCardDetails, {
    props: { show_p_c_details: true, punchCardDetailsInfoList: [special('面霜', 59.9), special('精华', 100)] },
    global: { stubs: { transition: false } },
  })
  // Slides outside the view may be hidden from the accessibility tree, hence includeHidden.
  const slide = (name: string) => page.getByRole('button', { name, includeHidden: true })
  // The price of 100 splits into 80 to pay and 20 in 福豆; likewise 59.90 into 47.92 and 11.98.
  await expect.element(slide('精华')).toHaveTextContent('￥80￥1,079 特价￥100 福豆抵￥20')

  await rerender({ show_p_c_details: false })
  // Waits until the slides are gone, or the figures of the first opening could satisfy the last
  // check.
  await expect.element(slide('精华')).not.toBeInTheDocument()
  await rerender({ show_p_c_details: true })

  // The swiper moves on after three seconds.
  await expect.element(slide('面霜'), { timeout: 2800 }).toHaveTextContent('￥47.92￥1,079 特价￥59.90 福豆抵￥11.98')
})
