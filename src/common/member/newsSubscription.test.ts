/*
 * Replaces the WeChat functions of the platform in each case and checks how `newsSubscription`
 * sorts the member's answers and what it rejects with. The platform is shared between cases, so
 * the browser's is put back after each one.
 */
import { afterEach, expect, it } from 'vitest'
import { platform, useBrowserPlatform, usePlatform } from '@/platform'
import { openShop } from '@gateway/testing'
import { newsSubscription } from './newsSubscription'

afterEach(useBrowserPlatform)

/**
 * Only keys of 43 characters count as template ids, so the samples need exactly that length.
 */
const [yes, no, extra] = ['a', 'b', 'c'].map((letter) => letter.repeat(43)) as [string, string, string]

const answerPrompt = (requestSubscription: typeof platform.wechat.requestSubscription) =>
  usePlatform({ wechat: { ...platform.wechat, requestSubscription } })

it('saves the templates that the member accepted', async () => {
  const shop = openShop()
  // `errMsg` has the value of an accepted template but not the length of an id, so it must not be
  // saved.
  answerPrompt(async () => ({ [yes]: 'accept', [no]: 'reject', errMsg: 'accept' }))

  expect(await newsSubscription.wxNewsSubscription('custom', '提问', [yes, no])).toEqual([yes])
  expect(shop.calls('SNSTC/sns/message/v1/saveMsgTempletUser')).toMatchObject([{ templetIds: yes, remark: '提问' }])
})

it('rejects with the accepted templates when they could not be saved', async () => {
  const shop = openShop()
  shop.reply('SNSTC/sns/message/v1/saveMsgTempletUser', { returnCode: -2 })
  answerPrompt(async () => ({ [yes]: 'accept' }))
  // The server's refusal is swallowed while saving; the caller gets the accepted ids instead of an
  // error.
  await expect(newsSubscription.wxNewsSubscription('custom', '提问', [yes])).rejects.toEqual([yes])
})

it('distinguishes a permanent refusal from other failures', async () => {
  openShop()
  answerPrompt(() => Promise.reject(Object.assign(new Error(), { errCode: 20004 })))
  await expect(newsSubscription.wxNewsSubscription('custom', '提问', [yes])).rejects.toBe('始终拒绝')
  useBrowserPlatform()
  await expect(newsSubscription.wxNewsSubscription('custom', '提问', [yes])).rejects.toHaveProperty('message')
})

// In the second row only two of the three ids have been decided, so the result is undefined rather
// than a partial list.
it.each([
  { items: { [yes]: 'accept', [no]: 'reject', [extra]: 'accept' }, accepted: [yes, extra], rejected: [no] },
  { items: { [yes]: 'accept', [no]: 'accept' }, accepted: undefined, rejected: undefined },
])('reads the choices for three templates: $accepted', async ({ items, accepted, rejected }) => {
  openShop()
  const subscriptionSettings = async () => ({ subscriptionsSetting: { mainSwitch: true, itemSettings: items } })
  usePlatform({ wechat: { ...platform.wechat, subscriptionSettings } })
  const decided = await newsSubscription.get_subscriptionsSetting_three('custom', [yes, no, extra])
  expect([decided?.acceptArray, decided?.rejectArray]).toEqual([accepted, rejected])
})
