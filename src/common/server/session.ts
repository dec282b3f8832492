import type { Calls, PathVia } from '@/common/calls'
import { getGlobalAPP } from '@/common/storage/globalData'
import { keys, localStore, type TokenRecord } from '@/common/storage/localStore'
import { systemStore } from '@/store/system'
import { logFailedCall } from './eventLog'
import { failedWith, RequestError } from './failure'
import { judge, requesters, signedFields, toFields, type Value } from './requesters'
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

const seconds = () => Math.floor(Date.now() / 1000)
/** Tokens of a moment ago that are refused will not get better by new ones. The phone's clock may have been set back. */
const isYoung = (time: number) => Math.abs(seconds() - time) < 10
const isRefusal = (error: unknown) => error instanceof RequestError && !failedWith(error, 'no answer')

/** Rises with each login and logout, not with a renewal: what a former session asked for comes too late. */
let number = 0
let renewal: Promise<void> | undefined
let isLoggingIn = false
let quietLoginAt = 0
let completeQuietLogin: (() => Promise<void>) | undefined

/** Registers the step that follows the new tokens of a quiet login. If it fails, the login has failed. */
export function onQuietLogin(complete: () => Promise<void>) {
  completeQuietLogin = complete
}

export const currentSession = () => ({ number, token: localStore.getToken() })
type Session = ReturnType<typeof currentSession>

/** The error of a call whose session is over. If a new one has begun meanwhile, the call can simply be tried again. */
export const sessionError = (reply?: Record<string, any>, message?: string) =>
  new RequestError(message || EXPIRED_TEXT, reply, hasTokens() ? 'refused' : 'no session')

/** Stops what was asked for in a session that has ended since. */
export function refuseLate(session: Session) {
  if (session.number !== number) throw sessionError()
}

export const hasTokens = () => localStore.getAccessToken() !== '' && localStore.getRefreshToken() !== ''
export const isLogin = () => localStore.getMemberID() !== '' && hasTokens()

const writeTokens = ({ accessToken = '', refreshToken = '', authorizationCode = '' }: LoginResult) =>
  localStore.setToken({ accessToken, refreshToken, authorizationCode, accessToken_time: seconds() })

/** Somebody logged in. */
export function storeTokens(result: LoginResult) {
  number++
  writeTokens(result)
  localStore.setOther({ reloginToken: '' })
}

/** A call of the login family: no session goes along, and a refusal never starts a renewal. */
export async function loginCall<Path extends PathVia<'LumoRequest'>>(
  path: Path,
  values: Calls[Path]['fields'],
): Promise<Calls[Path]['reply']> {
  const { shop } = requesters
  try {
    const fields = signedFields(shop, toFields(values as Record<string, Value>), false)
    const reply = await postForm(shop.base() + path, fields, shop.timeout)
    if (judge(shop, reply) === 'success') return reply as Calls[Path]['reply']
    throw new RequestError(reply.message, reply)
  } catch (error) {
    // Its fields are credentials: none of them is reported.
    if (error instanceof RequestError) logFailedCall(path, {}, error.message)
    throw error
  }
}

/** The session is over, but the member did not log out: what one quiet login needs stays behind. */
function endSession() {
  number++
  localStore.setOther({ reloginToken: localStore.getRefreshToken() })
  localStore.removeStorageSync(keys.member)
  localStore.clearToken()
}

const forgetIdentity = () => localStore.setOther({ mobileNumber: '', unionId: '', reloginToken: '' })

/** The server ended the session of this token. Late refusals of a former token concern nobody. */
export function sessionRefused({ accessToken }: TokenRecord) {
  if (!accessToken || accessToken !== localStore.getAccessToken()) return
  endSession()
  if (isYoung(quietLoginAt)) forgetIdentity()
  else void loginQuietly()
}

/**
 * Logs the member in again without a word after a session that ended by itself. A return to the app tries again
 * when the server was not reached.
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
    if (session.number === number) {
      if (hasTokens()) endSession()
      if (isRefusal(error)) forgetIdentity()
    }
    if (!(error instanceof RequestError)) throw error
  } finally {
    isLoggingIn = false
  }
}

async function askForTokens(token: TokenRecord) {
  const { refreshToken } = token
  // Not so after a logout, another login, or a renewal by another window of the browser.
  const isStored = () => localStore.getRefreshToken() === refreshToken
  try {
    const { object } = await loginCall('SNSTC/sns/sso/v1/refreshToken', { refreshToken })
    if (!isStored()) throw sessionError()
    writeTokens(object)
  } catch (error) {
    if (!isRefusal(error)) throw error
    if (isStored()) sessionRefused(token)
    throw sessionError((error as RequestError).reply)
  }
}

/** New tokens for a call that was refused. Calls refused meanwhile wait for the same renewal. */
export async function renewSession(session: Session) {
  refuseLate(session)
  const token = localStore.getToken()
  if (!renewal) {
    if (token.accessToken !== session.token.accessToken) return
    if (!token.refreshToken || isYoung(Number(token.accessToken_time))) {
      sessionRefused(token)
      throw sessionError()
    }
    renewal = askForTokens(token).finally(() => (renewal = undefined))
  }
  await renewal
}

const memberKeys = [
  keys.guide,
  'receiveLevel',
  'PHP_QueryBalance',
  'orvVipQualificationInfo',
  'orvell_member_oneDay',
  'privateareaCheckWhite',
  'coupon_collection_time',
  'couponInit_time',
  'LUMO_Activity_UserProfile_Data',
  'addressInfo',
  'recvAddressId',
  'realNameInfo',
  'realName',
]

/** What the phone keeps for one member and no other may see. */
export function forgetMember() {
  for (const key of memberKeys) localStore.removeStorageSync(key)
  systemStore.updateBalanceRechargeCount(0)
  getGlobalAPP().globalData.decryptPhoneNumber = ''
}

/** The member logs out: nothing of the session stays, and nobody is logged in again quietly. */
export function forgetSession() {
  number++
  localStore.clearToken()
  for (const key of [keys.member, keys.other, keys.clientId, 'shareTag']) localStore.removeStorageSync(key)
  forgetMember()
  systemStore.updateWxSettingInfo(null)
}
