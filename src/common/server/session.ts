import { readonly, shallowRef } from 'vue'
import type { Calls, PathVia } from '@/common/calls'
import { getGlobalAPP } from '@/common/storage/globalData'
import { keys, personalKeys } from '@/common/storage/keys'
import { localStore, type TokenRecord } from '@/common/storage/localStore'
import { withWindowLock } from '@/common/storage/windowLock'
import { waitAtMost } from '@/common/waiting/waitAtMost'
import { systemStore } from '@/store/system'
import { logIfFailed } from './eventLog'
import { ignoreFailure, noAnswer, RequestError } from './failure'
import { accepted, requesters, signedFields } from './requesters'
import { toFields, type Value } from './signing'
import { randomText } from './formPost'
import { postForm } from './transport'

export interface LoginResult {
  accessToken?: string
  refreshToken?: string
  authorizationCode?: string
  openId?: string
  unionId?: string
  /** No account has this identity yet: a mobile number has to be bound first. */
  bindToken?: string
}

const EXPIRED_TEXT = '数据失效,请重新尝试'
const RENEWAL_LOCK = 'tokenRenewal'

/** Milliseconds after which the shopper is offered a login. A silent one that succeeds later still counts. */
const QUIET_LOGIN_WAIT = 5000

const seconds = () => Math.floor(Date.now() / 1000)
/** If brand-new tokens are refused, renewing again won't help. `abs`, because the clock may have been set back. */
const isYoung = (time: number) => Math.abs(seconds() - time) < 10
const isRefusal = (error: unknown): error is RequestError => error instanceof RequestError && error.kind !== 'no answer'

/** Counts logins and logouts in this window, but not renewals, to detect responses for an earlier session. */
let number = 0
let renewal: Promise<void> | undefined
let isLoggingIn = false
let quietLoginAt = 0
const lost = shallowRef(0)
/** Counts the sessions that the server ended and that no silent login brought back. */
export const lostSessions = readonly(lost)
let completeQuietLogin: (() => Promise<void>) | undefined

/** Registers the step that follows the new tokens of a silent login. If it fails, the login has failed. */
export function onQuietLogin(complete: () => Promise<void>) {
  completeQuietLogin = complete
}

export const currentSession = () => ({ number, token: localStore.getToken() })
type Session = ReturnType<typeof currentSession>

const isCurrent = (session: Session) =>
  session.number === number && session.token.loginId === localStore.getToken().loginId

function leaveSession() {
  number++
  renewal = undefined
}

/** The error of a call whose session is over. If a new one has begun meanwhile, the call can simply be tried again. */
export const sessionError = (reply?: Record<string, any>, message?: string) =>
  new RequestError(message || EXPIRED_TEXT, reply, hasTokens() ? 'refused' : 'no session')

/** Throws if the session has ended since the request was sent. */
export function refuseLate(session: Session) {
  if (!isCurrent(session)) throw sessionError()
}

export const hasTokens = () => localStore.getAccessToken() !== '' && localStore.getRefreshToken() !== ''
export const isLogin = () => localStore.getMemberID() !== '' && hasTokens()

const writeTokens = ({ accessToken = '', refreshToken = '', authorizationCode = '' }: LoginResult, loginId?: string) =>
  localStore.setToken({ accessToken, refreshToken, authorizationCode, accessToken_time: seconds(), loginId })

/** Starts a new session with the tokens of a login. */
export function storeTokens(result: LoginResult) {
  leaveSession()
  writeTokens(result, randomText(12))
  localStore.setOther({ reloginToken: '' })
}

/** A call of the login family: no session is sent, and a refusal never starts a renewal. */
export async function loginCall<Path extends PathVia<'LumoRequest'>>(
  path: Path,
  values: Calls[Path]['fields'],
): Promise<Calls[Path]['reply']> {
  const { shop } = requesters
  const fields = signedFields(shop, toFields(values as Record<string, Value>), false)
  const send = async () => accepted(shop, await postForm(shop.base() + path, fields, shop.timeout))
  // Its fields are credentials: none of them is reported.
  return (await logIfFailed(path, {}, send())) as Calls[Path]['reply']
}

/** Ends a session without a logout, keeping the refresh token for one silent login. */
function endSession() {
  leaveSession()
  localStore.setOther({ reloginToken: localStore.getRefreshToken() })
  localStore.removeStorageSync(keys.member)
  localStore.clearToken()
}

const forgetIdentity = () => localStore.setOther({ mobileNumber: '', unionId: '', reloginToken: '' })

/** The server ended the session of this token. Late refusals of an earlier token are ignored. */
export function sessionRefused({ accessToken }: TokenRecord) {
  if (!accessToken || accessToken !== localStore.getAccessToken()) return
  endSession()
  void resumeSession()
}

async function resumeSession() {
  if (isYoung(quietLoginAt)) forgetIdentity()
  else await waitAtMost(QUIET_LOGIN_WAIT, loginQuietly())
  if (isLogin()) return
  forgetMember()
  lost.value++
}

/**
 * Logs the member in again silently after the server ended the session. If the server was unreachable, the next
 * return to the app tries again.
 */
export async function loginQuietly() {
  if (hasTokens() || isLoggingIn) return
  const { mobileNumber, unionId, reloginToken } = localStore.getOther()
  if (!mobileNumber || !reloginToken) return forgetIdentity()
  isLoggingIn = true
  let session = currentSession()
  try {
    const fields = { mobileNumber, refreshToken: reloginToken, unionId: unionId || undefined }
    const { object } = await loginCall('SNSTC/sns/sso/v1/quietLogin', fields)
    refuseLate(session)
    storeTokens(object)
    session = currentSession()
    quietLoginAt = seconds()
    await completeQuietLogin?.()
  } catch (error) {
    if (isCurrent(session)) {
      if (hasTokens()) endSession()
      if (isRefusal(error)) {
        forgetIdentity()
        // After a restart nobody waits for this login.
        forgetMember()
      }
    }
    ignoreFailure(error)
  } finally {
    isLoggingIn = false
  }
}

async function askForTokens(session: Session) {
  const { refreshToken, loginId } = session.token
  try {
    const { object } = await loginCall('SNSTC/sns/sso/v1/refreshToken', { refreshToken })
    refuseLate(session)
    // Storing a success without tokens would log the member out.
    if (!object?.accessToken) throw noAnswer()
    writeTokens(object, loginId)
  } catch (error) {
    if (!isRefusal(error)) throw error
    if (hasNewerTokens(session)) return
    sessionRefused(session.token)
    throw sessionError(error.reply)
  }
}

const hasNewerTokens = (session: Session) =>
  isCurrent(session) && hasTokens() && localStore.getAccessToken() !== session.token.accessToken

/** A refresh token works once, so this runs under the lock, and only if no other window was first. */
async function renewOnce(session: Session) {
  refuseLate(session)
  if (hasNewerTokens(session)) return
  const { token } = session
  if (token.refreshToken && !isYoung(Number(token.accessToken_time))) return askForTokens(session)
  sessionRefused(token)
  throw sessionError()
}

/** Gets new tokens for a call that was refused. Calls refused meanwhile share the renewal. */
export async function renewSession(session: Session) {
  refuseLate(session)
  if (!renewal && !hasNewerTokens(session)) {
    renewal = withWindowLock(RENEWAL_LOCK, () => renewOnce(session)).finally(() => (renewal = undefined))
  }
  await waitForRenewal(session)
}

/** Awaited before signing, because the server drops the old token at a renewal. Rejects if the renewal fails. */
export async function waitForRenewal(session: Session) {
  await renewal
  refuseLate(session)
}

/** Whether a token was refused only because a renewal, in any window, replaced it while the call was under way. */
export const wasRenewed = (session: Session) => withWindowLock(RENEWAL_LOCK, () => hasNewerTokens(session))

/** Removes the personal data that nobody else must see. The identity for a silent login stays. */
export function forgetMember() {
  for (const key of personalKeys) localStore.removeStorageSync(key)
  localStore.setOther({ payMoney: '', order_number: '' })
  systemStore.updateBalanceRechargeCount(0)
  getGlobalAPP().globalData.decryptPhoneNumber = ''
}

/** The member logs out: nothing of the session stays, and nobody is logged in again silently. */
export function forgetSession() {
  leaveSession()
  localStore.clearToken()
  forgetMember()
  for (const key of [keys.member, keys.other, keys.clientId, 'shareTag']) localStore.removeStorageSync(key)
  systemStore.updateWxSettingInfo(null)
}
