import { expect, it, vi } from 'vitest'
import { render } from 'vitest-browser-vue'
import { page } from 'vitest/browser'
import '@/look/tokens.css'
import '@/look/base.css'
import AppUpdate from './AppUpdate.vue'
import { commentHint, messageNotifications, newPeoplePrompt } from './prompts'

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
