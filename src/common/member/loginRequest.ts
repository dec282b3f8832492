import { watch } from 'vue'
import { reloadPage } from '@/common/links/reloadPage'
import { schemeHandler } from '@/common/links/schemeHandler'
import { logEvent } from '@/common/server/eventLog'
import { ignoreFailure, request, RequestError } from '@/common/server/request'
import {
  currentSession,
  forgetMember,
  forgetSession,
  isLogin,
  lostSessions,
  onQuietLogin,
  refuseLate,
  sessionRefused,
} from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { markToday, passedToday } from '@/common/storage/onceADay'
import { tagSystemStorager } from '@/common/tracking/ownTag'
import { updateTag } from '@/common/tracking/updateTag'
import { CART_TAB } from '@/common/values/cartTab'
import { rejectWith } from '@/common/waiting/rejectWith'
import { host } from '@/host'

export const LOGIN_PAGE = 'pages/login/verificationCodePages'
/** Seconds between two requests to issue the member's pending coupons. */
const COUPON_PAUSE = 300
const DAILY_PAGE = 'orvell_member_pushCir'

/** Opens the login page unless it is already on top. The caller continues at its next show. */
function navigateToLogin() {
  if (host.pages.at(-1)?.route !== LOGIN_PAGE) schemeHandler.gotoPage('/' + LOGIN_PAGE)
}

/** For the button "去登录" of a failed load. A member who sees it has a session that the server no longer accepts. */
function logInAnew() {
  sessionRefused(localStore.getToken())
  navigateToLogin()
}

/** The login check of an action: `if (!requireLogin()) return`. A guest gets the login page, and taps again afterwards. */
export function requireLogin() {
  if (isLogin()) return true
  navigateToLogin()
  return false
}

/** Never succeeds: what is chained on it must not run before the login. */
function jumpLogin() {
  navigateToLogin()
  const never = rejectWith(undefined)
  never.catch(() => {})
  return never
}

function issuePendingCoupons(memberId: string) {
  const now = Math.floor(Date.now() / 1000)
  if (now - Number(localStore.getStorageSync('couponInit_time') || 0) <= COUPON_PAUSE) return
  localStore.setStorageSync('couponInit_time', now)
  request.LumoRequest('MARKNEW/mark/coupons/initMemberCoupons', { memberId }, { login: true }).catch(ignoreFailure)
}

/** Once a day the server may send a member to a page of its choice. A member who moves on first gets it later. */
function openDailyPage(address: string) {
  if (!address || passedToday(DAILY_PAGE)) return
  // The login page closes first.
  setTimeout(() => {
    const page = host.pages.at(-1)
    setTimeout(() => {
      if (!page?.shown || passedToday(DAILY_PAGE)) return
      markToday(DAILY_PAGE)
      schemeHandler.openUrl(address)
    }, 2000)
  })
}

async function findMemberDetail() {
  const session = currentSession()
  const reply = await request.LumoRequest('MEMBERTK/member/v1/findMemberDetailV3', {}, { login: true })
  refuseLate(session)
  const member = reply.object
  // Storing a record without an id would log the member out.
  if (!member?.id) throw new RequestError('会员信息加载失败，请稍后再试', reply)
  const { memberId } = localStore.getOther()
  if (memberId && memberId !== member.id) forgetMember()
  localStore.setLumo_orvell_userInfo({ ...member, add_time: Math.floor(Date.now() / 1000) })
  localStore.setOther({
    memberId: member.id,
    mobileNumber: member.mobileNumber,
    orderCount: Number(member.orderCount) || 0,
  })
  if (member.receiveLevel) localStore.set_receiveLevel(member.receiveLevel)
  issuePendingCoupons(member.id)
  void logEvent('getUserDetail')
  openDailyPage(member.pushCirUrl)
  return reply
}

/** Follows every login. The own tag, which shared links carry, is fetched without holding the login up. */
export async function loadMember() {
  await findMemberDetail()
  updateTag.bindAfter(tagSystemStorager(localStore.getMobileNumber()).catch(ignoreFailure))
}

onQuietLogin(async () => {
  await loadMember()
  void reloadPage()
})

const clearCartBadge = () => host.removeTabBadge(CART_TAB)
watch(lostSessions, clearCartBadge)

async function saveMemberData(fields: Record<string, string | undefined>) {
  try {
    await request.LumoRequest('MEMBERTK/member/v1/saveMemberData', fields, { login: true })
    await findMemberDetail()
  } catch (error) {
    // Saved again at the next occasion; nothing that the member does depends on it.
    ignoreFailure(error)
  }
}

function LogOut() {
  forgetSession()
  clearCartBadge()
  return true
}

export const loginRequest = {
  isLogin,
  /** @deprecated Rejects without a value. Use `navigateToLogin`. */
  jumpLogin,
  navigateToLogin,
  logInAnew,
  constraint_login: navigateToLogin,
  findMemberDetail,
  saveMemberData,
  tagSystemStorager,
  LogOut,
  NewLumoRequest: request.NewLumoRequest,
}

export const memberIsRecent = () =>
  Date.now() / 1000 - Number((localStore.getLumo_orvell_userInfo() || { add_time: 0 }).add_time || 0) <= 600
