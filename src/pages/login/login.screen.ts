/*
 * Drives the login pages in a browser against a simulated shop: by code, by password and through
 * WeChat, then what a login or a lost session changes elsewhere, such as the cart badge or the
 * page below. Tests open a client on some page, often push the login page over it, and judge by
 * the visible page, the stored session and the calls that the shop recorded. Held or replaced
 * replies set up late answers, refusals and expired sessions.
 */
import { expect, it, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { request } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { CART_TAB } from '@/common/values/cartTab'
import { host } from '@/host'
import { Cancelled, usePlatform } from '@/platform'
import { held, holdNext, noNetwork, openShop } from '@gateway/testing'
import { MINUTE } from '@gateway/time'
import { button, openClient, sees, showClient, shown, tapTwice, topPage, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const LOGIN = '/pages/login/verificationCodePages'
const BY_CODE = 'SNSTC/sns/sso/v1/loginByCode'
const BY_PASSWORD = 'SNSTC/sns/sso/v1/loginByPassword'

const field = (name: string) => shown.getByRole('textbox', { name })
const cartBadge = () => host.badges.get(CART_TAB)
const agree = () => shown.getByRole('checkbox', { name: '我已阅读并同意' }).click()

it('logs in with a code and returns to the page below, which then shows the member', async () => {
  // The settings page shows 退出登录 to a member, which tells that the login page has closed and the
  // page below has updated.
  const shop = await openClient('/pages/my/setPage', { guest: true })
  await host.push(LOGIN)
  // Prefix, space and dashes are dropped before sending: the call below carries 13800138000.
  await field('手机号').fill('+86 138-0013-8000')
  await button('获取验证码').click()
  await sees('短信发送成功')
  await expect.element(field('验证码')).toHaveFocus()
  // The countdown must survive a switch to the password login and back.
  await button('密码登录').click()
  await button('验证码登录').click()
  // The name matches as a part of the label, whatever number of seconds is left.
  await shown.getByRole('button', { name: 's 后重新获取' }).click()
  await sees('操作过快，请稍后再试...')

  await field('验证码').fill('123456')
  await agree()
  await button('登录').click()
  await expect.element(button('退出登录')).toBeVisible()
  await expect.poll(localStore.getLumo_my_tag).toBe('HL8K26')
  await expect.poll(cartBadge).toMatch(/^\d+$/)
  // The array must match in length too, so the tap during the countdown sent no second message.
  expect(shop.calls('SNSTC/sns/sms/v1/sendLoginSms')).toMatchObject([{ mobileNumber: '13800138000' }])
  expect(localStore.get_privacyBox()).toBe('yes')
})

it('validates the form, and keeps the input when the server refuses', async () => {
  const shop = await openClient('/pages/login/accountLoginpages', { guest: true })
  // Without exact, any label that merely contains 密码 would match as well.
  const password = shown.getByLabelText('密码', { exact: true })

  async function expectRefusal(text: string) {
    await button('登录').click()
    await sees(text)
  }
  // The checks run in this order: consent, number, password. Each step mends just one of them, so
  // that the next refusal shows; the number first lacks its eleventh digit.
  await expectRefusal('请您阅读隐私政策')
  await agree()
  await field('手机号').fill('1380013800')
  await expectRefusal('请输入正确的手机号码')
  await field('手机号').fill('13800138000')
  await expectRefusal('密码不能为空')
  // The three refusals so far came from the form itself, without a call.
  expect(shop.calls(BY_PASSWORD)).toHaveLength(0)

  await password.fill('654321')
  await expectRefusal('手机号或密码错误')
  shop.reply(BY_PASSWORD, noNetwork)
  await expectRefusal('您的网络异常，请查看网络状况！')
  await expect.element(field('手机号')).toHaveValue('13800138000')
  await expect.element(password).toHaveValue('654321')

  shop.reply(BY_PASSWORD)
  await password.fill('123456')
  // The password field still has the focus, so Enter submits the form.
  await userEvent.keyboard('{Enter}')
  // The login page was opened directly, with no page below to return to, so the home tab follows.
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
  expect(isLogin()).toBe(true)
})

it('logs in once for two taps, with the invitation code of the link', async () => {
  const shop = await openClient(`${LOGIN}?tag=LD6T01`, { guest: true })
  await expect.element(field('邀请码')).toHaveValue('LD6T01')
  await field('手机号').fill('13900139000')
  await field('验证码').fill('123456')
  await agree()
  await tapTwice(button('登录'))
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
  // One entry in the array means that the second tap sent nothing.
  expect(shop.calls(BY_CODE)).toMatchObject([{ mobileNumber: '13900139000', tag: 'LD6T01' }])
})

// HL8K26 is the tag of the account that logs in below, so nobody is credited for it.
it.each([
  { credited: ['FRIEND01'], tag: 'FRIEND01' },
  // The member's own link.
  { credited: [], tag: 'HL8K26' },
])('credits $credited when a guest who came by a link with the tag $tag logs in', async ({ tag, credited }) => {
  const shop = await openClient(`/pages/my/useBalance?tag=${tag}`, { guest: true })
  // The tag must be stored before the login page covers the page that took it from the link.
  await expect.poll(localStore.getShareTag).toBe(tag)
  await host.push(LOGIN)
  await field('手机号').fill('13800138000')
  await field('验证码').fill('123456')
  await agree()
  await button('登录').click()
  await expect.poll(topRoute).toBe('pages/my/useBalance')
  // The tag is used up in both cases, also where it credits nobody.
  await expect.poll(localStore.getShareTag).toBe('')
  expect(shop.calls('MEMBERTK/member/v1/updateLoginGuide').map(({ guideNo }) => guideNo)).toEqual(credited)
})

it('does not close another page when the shopper left before the response', async () => {
  const shop = await openClient('/pages/my/setPage', { guest: true })
  await host.push(LOGIN)
  const answer = held()
  shop.reply(BY_CODE, answer.reply)
  await field('手机号').fill('13800138000')
  await field('验证码').fill('123456')
  await agree()
  await button('登录').click()
  // The shopper is back on the settings page while the login is still unanswered.
  await button('返回').click()
  answer.release()
  // The late login still counts, but must not close the settings page, which is now on top.
  await expect.element(button('退出登录')).toBeVisible()
})

// A login can be overtaken at two points: at the login call itself and at the loading of the
// member's details.
it.each([BY_CODE, 'MEMBERTK/member/v1/findMemberDetailV3'] as const)(
  'keeps the member who logged in after an abandoned login whose %s is late',
  async (slowCall) => {
    const shop = await openClient('/pages/my/setPage', { guest: true })
    async function logIn(mobileNumber: string) {
      await host.push(LOGIN)
      await field('手机号').fill(mobileNumber)
      await field('验证码').fill('123456')
      await agree()
      await button('登录').click()
    }
    const answer = holdNext(shop, slowCall)
    await logIn('13800138001')
    // The first login has then taken the hold, so the second one runs through.
    await answer.arrived
    await button('返回').click()
    await logIn('13800138000')
    await expect.element(button('退出登录')).toBeVisible()

    answer.release()
    // Nothing visible marks a late reply that is ignored, so the test gives it a fixed time to do
    // harm.
    await pause(300)
    expect(localStore.getNickName()).toBe('小禾爱囤货')
    expect(isLogin()).toBe(true)
  },
)

it('binds a number to a new WeChat identity and returns to the page below the login page', async () => {
  // The first tap is cancelled in WeChat, later ones yield a code; this is why the button is
  // tapped twice.
  const code = vi.fn<() => Promise<string>>().mockRejectedValueOnce(new Cancelled()).mockResolvedValue('wx-1')
  usePlatform({
    login: {
      oneTap: { isOffered: false, accessCode: code },
      wechat: { isOffered: true, code },
      apple: { isOffered: false, identityToken: code },
    },
  })
  const shop = await openClient('/pages/my/setPage', { guest: true })
  await host.push(LOGIN)
  await agree()
  await button('微信登录').click()
  await button('微信登录').click()

  await expect.element(button('绑定并登录')).toBeVisible()
  await field('手机号').fill('13800138000')
  await field('验证码').fill('123456')
  await button('绑定并登录').click()
  // Both the binding page and the login page below it are gone by now.
  await expect.element(button('退出登录')).toBeVisible()
  // The shop made this token from the code wx-1, so the identity reached the binding call
  // unchanged.
  expect(shop.calls('SNSTC/sns/sso/v1/bindMobile')).toMatchObject([{ bindToken: 'wechat-wx-1' }])
})

it('shows how to follow the official account, and sends followers back', async () => {
  const shop = await openClient('/pages/my/setPage')
  await host.push('/pages/login/officialAccount')
  shop.reply('LOGINCOM/wx/userIsSubscribe', { returnCode: -88, message: '未关注公众号' })
  await button('激活资格').click()
  // A refusal opens a page that explains how to follow; going back from it allows another try.
  await expect.poll(() => topPage().query).toEqual({ type: '关注公众号' })

  host.back()
  shop.reply('LOGINCOM/wx/userIsSubscribe', { returnCode: 0, message: '' })
  await button('激活资格').click()
  await expect.poll(topRoute).toBe('pages/my/setPage')
  expect(shop.calls('LOGINCOM/wx/userIsSubscribe')).toMatchObject([{ isRefresh: 'Y' }, { isRefresh: 'Y' }])
})

it('does not stay open for a member', async () => {
  await openClient('/pages/my/setPage')
  await host.push(LOGIN)
  await expect.element(button('退出登录')).toBeVisible()
  // The login page has removed itself and not merely been covered.
  expect(host.pages).toHaveLength(1)
})

it('logs a member in anew whose session only the message of a refusal calls invalid', async () => {
  const shop = openShop()
  const oldToken = localStore.getAccessToken()
  const LIST = 'MEMBERTK/msg/v1/findAllMsg'
  // The session in storage still looks valid here; the text 请登录 in the message gives it away.
  shop.reply(LIST, { returnCode: -2, message: '请登录后查看' })
  await showClient('/pages/packageNotify/pages/notifyListPage')
  await sees('您还未登录，请先登录！')

  shop.reply(LIST)
  await button('去登录').click()
  await expect.poll(topRoute).toBe('pages/packageNotify/pages/notifyListPage')
  await expect.element(button('去登录')).not.toBeInTheDocument()
  // No form was filled in, yet the token is a new one: the member was logged in silently.
  expect([isLogin(), localStore.getAccessToken() === oldToken]).toEqual([true, false])
})

it('reloads the open tab after a silent login', async () => {
  // Later than the silent login of the test before: a session that ends soon after one is not brought back.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + MINUTE })
  const shop = await openClient('/pages/tabBar/shoppingCartPages')
  const refreshData = vi.fn<() => void>()
  // Replaces what the tab's page exposes, so that the refresh can be counted.
  host.pages[0]!.exposed = { refreshData }
  shop.reply('MEMBERTK/member/v1/saveMemberData', { returnCode: -12, message: '请登录' })
  // The refusal stays in place after the silent login, so the request may still fail; only the
  // tab's refresh matters here.
  await request.LumoRequest('MEMBERTK/member/v1/saveMemberData', {}, { login: true }).catch(() => {})
  await expect.poll(() => refreshData.mock.calls).toHaveLength(1)
  expect(isLogin()).toBe(true)
})

it('clears the cart count when the session is over', async () => {
  const shop = await openClient('/pages/tabBar/shoppingCartPages')
  // Without this wait, a badge that had not come yet would pass for a cleared one.
  await expect.poll(cartBadge).toMatch(/^\d+$/)
  shop.reply('MEMBERTK/member/v1/saveMemberData', { returnCode: -12, message: '请登录' })
  // The silent login is refused as well, so the session cannot be brought back.
  shop.reply('SNSTC/sns/sso/v1/quietLogin', { returnCode: -2, message: '请登录' })
  await request.LumoRequest('MEMBERTK/member/v1/saveMemberData', {}, { login: true }).catch(() => {})
  await expect.poll(cartBadge).toBeUndefined()
})
