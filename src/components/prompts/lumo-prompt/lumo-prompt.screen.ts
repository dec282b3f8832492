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

it.each([
  [messageNotifications, 'show_commentHint', '取消', ['clickShutDownCommentHint', 'jumpCommentHint']],
  [messageNotifications, 'show_commentHint', '确定', ['click_confirm', 'jumpCommentHint']],
  [commentHint, 'show_commentHint', '去评价', ['click_subscription', 'jumpCommentHint']],
  [newPeoplePrompt, 'show_newPeoplePrompt', '去看看', ['jump_newPeoplePrompt']],
  [newPeoplePrompt, 'show_newPeoplePrompt', '关闭', ['close_newPeoplePrompt']],
] as const)('emits the expected events %#', async (prompt, show, button, events) => {
  const heard: string[] = []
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
  await expect.element(page.getByRole('button', { name: '更新', exact: true })).toBeVisible()
  expect(page.getByRole('button').all()).toHaveLength(1)
})

it('counts the prices of a daily special up to their exact amounts', async () => {
  const item = {
    price: 59.9,
    salePrice: 1079,
    productTitle: '面霜',
    productImg: '',
    defaultSkuId: '1',
    singleCode: 'S1',
  }
  render(PunchCardDetails, {
    props: { show_p_c_details: true, punchCardDetailsInfoList: [ms_imputed_price(item, 100)] },
  })

  await expect
    .element(page.getByRole('button', { name: '面霜' }))
    .toHaveTextContent('￥47.92￥1,079 特价￥59.90 福豆抵￥11.98')
})
