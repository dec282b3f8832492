/*
 * Sends calls to a simulated shop and checks what becomes of a session that expires, is ended by
 * the server or is logged out, in one window or two. A test replaces the reply of a path with
 * `shop.reply`, makes a call, then counts the calls that arrived and looks at the stored session.
 * Code -7 asks for a renewal; -12 reports an ended session, after which a silent login starts that
 * the refused call doesn't await. Only `Date` is faked, so timers and polling run in real time.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { loginRequest } from '@/common/member/loginRequest'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { findMember, openSession } from '@gateway/model/member/members'
import { held, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { HOUR } from '@gateway/time'
import { request } from './request'
import { isLogin, loginQuietly, storeTokens } from './session'

const SAVE = 'MEMBERTK/member/v1/saveMemberData'
const DETAIL = 'MEMBERTK/member/v1/findMemberDetailV3'
const RENEW = 'SNSTC/sns/sso/v1/refreshToken'
const QUIET_LOGIN = 'SNSTC/sns/sso/v1/quietLogin'

const save = () => request.LumoRequest(SAVE, { nickName: '小禾' }, { login: true })
const letTokenExpire = () => vi.setSystemTime(Date.now() + 3 * HOUR)

let shop: OpenShop
let today = Date.now()
beforeEach(() => {
  // Module state outlives a test. Within ten seconds of the last silent login, `resumeSession`
  // would forget the identity instead of trying another, so each test starts a day later.
  vi.useFakeTimers({ toFake: ['Date'], now: (today += 24 * HOUR) })
  shop = openShop()
})

/** The server ends the current session, but accepts the next one. */
function endSession() {
  const ended = localStore.getAccessToken()
  shop.reply(SAVE, ({ fields }, usual) =>
    fields.accessToken === ended ? { returnCode: -12, message: '请登录' } : usual(),
  )
}

async function logIn(mobile: string) {
  storeTokens(openSession(shop.shop, findMember(shop.shop, mobile)!))
  await loginRequest.findMemberDetail()
}

it('renews an expired session once for all calls that were refused, and repeats them', async () => {
  letTokenExpire()
  await Promise.all([save(), save(), save()])
  expect(shop.calls(RENEW)).toHaveLength(1)
  expect(shop.calls(SAVE)).toHaveLength(6)

  await save()
  expect(shop.calls(RENEW)).toHaveLength(1)
})

/** The server renews at once, which drops the old token, but its reply comes only when released. */
function holdRenewalReply() {
  const late = held()
  shop.reply(RENEW, async (call, usual) => {
    const reply = await usual()
    return late.reply(call, async () => reply)
  })
  return late
}

/** A second copy of the modules on the same store. */
async function openWindow() {
  // The copy has its own `number` and `renewal`, so it learns of the other window's renewal only
  // through the stored token and the lock.
  vi.resetModules()
  const other = await import('./request')
  return () => other.request.LumoRequest(SAVE, { nickName: '小禾' }, { login: true })
}

// In the same window the second call waits for `renewal` before it is signed: the refused call,
// its repeat and the second call make 3. Another window sends the old token first, is refused and
// repeats, which makes 4.
it.each([
  { where: 'the same window', open: async () => save, sent: 3 },
  { where: 'another window', open: openWindow, sent: 4 },
])('a call in $where outlasts a running renewal', async ({ open, sent }) => {
  const saveAgain = await open()
  const renewal = holdRenewalReply()
  letTokenExpire()
  const first = save()
  await vi.waitFor(() => expect(shop.calls(RENEW)).toHaveLength(1))
  const second = saveAgain()
  setTimeout(renewal.release, 200)

  await Promise.all([first, second])
  expect(shop.calls(SAVE)).toHaveLength(sent)
  expect(shop.calls(QUIET_LOGIN)).toEqual([])
})

it('renews once for two windows', async () => {
  const saveThere = await openWindow()
  setTimeout(holdRenewalReply().release, 300)
  letTokenExpire()
  await Promise.all([save(), saveThere()])
  // The window that gets the lock second finds newer tokens in `renewOnce` and asks for none.
  expect(shop.calls(RENEW)).toHaveLength(1)
})

it('never repeats a call for a member who logged in in another window', async () => {
  const saveThere = await openWindow()
  // The login happens in the first window, so the other's `number` doesn't change. Only the stored
  // `loginId` tells it that the session is another one, and `refuseLate` throws before a repeat.
  shop.reply(SAVE, async () => {
    await logIn('13800138001')
    return { returnCode: -7, message: '登录已过期' }
  })
  await expect(saveThere()).rejects.toThrow('数据失效,请重新尝试')
  expect(shop.calls(SAVE)).toHaveLength(1)
})

it.each([{}, null])('keeps the member when the record is %j', async (object) => {
  shop.reply(DETAIL, { returnCode: 0, object })
  await expect(loginRequest.findMemberDetail()).rejects.toThrow('会员信息加载失败')
  expect(isLogin()).toBe(true)
})

it('ends the session when its renewal is refused', async () => {
  shop.reply(RENEW, { returnCode: -2, message: '请登录' })
  shop.reply(QUIET_LOGIN, { returnCode: -2, message: '请登录' })
  letTokenExpire()
  await expect(save()).rejects.toThrow('数据失效,请重新尝试')
  expect(isLogin()).toBe(false)
  // The failed call doesn't wait for the silent login, whose refusal clears the mobile number a
  // little later.
  await vi.waitFor(() => expect(localStore.getorvell_userInfo_mobileNumber()).toBe(''))
})

it('keeps the session when the shop cannot be reached for a renewal', async () => {
  shop.reply(RENEW, noNetwork)
  letTokenExpire()
  // No answer is not a refusal: `askForTokens` passes the error on and keeps the tokens, so the
  // next call can renew with them.
  await expect(save()).rejects.toThrow('您的网络异常，请查看网络状况！')

  shop.reply(RENEW)
  await expect(save()).resolves.toMatchObject({ returnCode: 0 })
})

it('gives up on a service that refuses new tokens too', async () => {
  shop.reply(SAVE, { returnCode: -7, message: '登录已过期' })
  // Tokens less than ten seconds old are not renewed, so the clock moves on first to get a renewal
  // and a second refusal.
  letTokenExpire()
  await expect(save()).rejects.toThrow('数据失效,请重新尝试')
  expect(shop.calls(SAVE)).toHaveLength(2)
})

it('logs in again when the server ended the session, and ignores late refusals', async () => {
  const ended = localStore.getAccessToken()
  endSession()
  shop.reply('ORDERTK/cart/v1/countNumber', async () => {
    // Holds this refusal back until the silent login has stored a new token. `sessionRefused` then
    // gets a token other than the stored one and leaves the new session alone.
    await vi.waitFor(() => expect(isLogin() && localStore.getAccessToken() !== ended).toBe(true))
    return { returnCode: -12, message: '请登录' }
  })
  const first = save()
  const late = request.LumoRequest('ORDERTK/cart/v1/countNumber', {}, { login: true })
  await expect(first).rejects.toThrow('请登录')
  await expect(late).rejects.toThrow('请登录')

  expect(isLogin()).toBe(true)
  await save()
  expect(shop.calls(QUIET_LOGIN)).toHaveLength(1)
})

it('logs in again at the next return to the app when the shop could not be reached', async () => {
  shop.reply(QUIET_LOGIN, noNetwork)
  endSession()
  await expect(save()).rejects.toThrow('请登录')
  await vi.waitFor(() => expect(shop.calls(QUIET_LOGIN)).toHaveLength(1))
  expect(isLogin()).toBe(false)

  shop.reply(QUIET_LOGIN)
  // While the first attempt still runs, `isLoggingIn` makes `loginQuietly` return at once, so it
  // is called until one gets through.
  await vi.waitFor(async () => {
    await loginQuietly()
    expect(isLogin()).toBe(true)
  })
})

it.each([RENEW, DETAIL] as const)('a logout while %s is under way leaves nothing behind', async (path) => {
  if (path === RENEW) letTokenExpire()
  // For the renewal, `refuseLate` comes before `writeTokens`, so tokens that arrive after the
  // logout are not stored.
  shop.reply(path, (_, usual) => {
    loginRequest.LogOut()
    return usual()
  })
  await expect(loginRequest.findMemberDetail()).rejects.toThrow('数据失效,请重新尝试')
  expect([localStore.getAccessToken(), localStore.getRefreshToken(), localStore.getMemberID()]).toEqual(['', '', ''])
})

it('never repeats a call of one member for the next', async () => {
  // A repeat would be signed with the next member's token and save this nickname to the wrong
  // account.
  shop.reply(SAVE, async () => {
    loginRequest.LogOut()
    await logIn('13800138001')
    return { returnCode: -7, message: '登录已过期' }
  })
  await expect(save()).rejects.toThrow('数据失效,请重新尝试')
  expect(shop.calls(SAVE)).toHaveLength(1)
  expect(localStore.getMemberID()).toBe('M-2')
})

it('forgets the member at a logout, for good', async () => {
  const { id, mobileNumber } = localStore.getLumo_orvell_userInfo() || {}
  await loginRequest.findMemberDetail()
  await loginRequest.tagSystemStorager(mobileNumber!)
  getGlobalAPP().globalData.decryptPhoneNumber = '13800138000'
  localStore.setStorageSync('realNameInfo', { name: '林晓禾' })
  localStore.setStorageSync('realName', '林晓禾')
  loginRequest.LogOut()

  const stored = JSON.stringify({ ...localStorage })
  for (const text of [id!, mobileNumber!, '小禾爱囤货', 'HL8K26', '林晓禾']) expect(stored).not.toContain(text)
  expect(getGlobalAPP().globalData.decryptPhoneNumber).toBe('')

  await loginQuietly()
  expect(shop.calls(QUIET_LOGIN)).toHaveLength(0)
})

it.each([
  { what: 'brought back at once', refusal: undefined, words: ['口红'] },
  { what: 'over', refusal: { returnCode: -2, message: '请登录' }, words: '' },
])('what a member left stays only while the session is $what', async ({ refusal, words }) => {
  localStore.setLumo_search_record(['口红'])
  shop.reply(QUIET_LOGIN, refusal)
  endSession()
  await expect(save()).rejects.toThrow('请登录')
  // `resumeSession` calls `forgetMember` only if the silent login has not restored the session, so
  // the words survive the first case.
  await expect.poll(() => [isLogin(), localStore.getLumo_search_record()]).toEqual([!refusal, words])
})

it('shows the next member nothing of one whose session ended by itself', async () => {
  await logIn('13800138000')
  await loginRequest.tagSystemStorager(localStore.getMobileNumber())
  localStore.setStorageSync('addressInfo', { receiver: '林晓禾' })
  localStore.setorder_number('DD20260501')
  getGlobalAPP().globalData.decryptPhoneNumber = '13800138000'

  // The next member's level is empty, so one left over from the first member would be noticed.
  shop.reply(DETAIL, async (_, usual) => {
    const reply = await (await usual()).json()
    return { ...reply, object: { ...reply.object, receiveLevel: '' } }
  })
  await logIn('13800138001')
  expect(localStore.getNickName()).toBe('栖町店员小岚')
  expect([
    localStore.get_receiveLevel(),
    localStore.getLumo_my_tag(),
    localStore.getStorageSync('addressInfo'),
    localStore.getorder_number(),
  ]).toEqual(['', '', '', ''])
  expect(getGlobalAPP().globalData.decryptPhoneNumber).toBe('')
})
