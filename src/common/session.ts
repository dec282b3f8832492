import { getGlobalAPP } from '@/common/globalData'
import type { Calls } from './calls'
import { keys, localStore, type TokenRecord } from './localStore'
import { requesters, signedFields, toFields, type Value } from './requesters'
import { systemStore } from '@/store/system'
import { NETWORK_TEXT, postForm, RequestError } from './transport'

export interface LoginResult {
  accessToken?: string
  refreshToken?: string
  authorizationCode?: string
  openId?: string
  unionId?: string
  /** No account has this identity yet: a mobile number has to be bound first. */
  bindToken?: string
}

declare module './calls' {
  interface Calls {
    'SNSTC/sns/sso/v1/refreshToken': { fields: { refreshToken: string }; reply: Reply<LoginResult> }
    'SNSTC/sns/sso/v1/quietLogin': {
      fields: { mobileNumber: string; refreshToken: string; unionId?: string }
      reply: Reply<LoginResult>
    }
  }
}

/** A token renewed a moment ago that is refused again will not get better by renewing. */
const YOUNG_TOKEN = 10
const seconds = () => Math.floor(Date.now() / 1000)

/** Rises whenever somebody logs in or out, so that late answers for the former session are dropped. */
let generation = 0
let renewal: Promise<void> | undefined
let quietLoginRuns = false
let quietLoginAt = 0

export const hasTokens = () => localStore.getAccessToken() !== '' && localStore.getRefreshToken() !== ''
export const isLogin = () => localStore.getMemberID() !== '' && hasTokens()

export function storeTokens({ accessToken = '', refreshToken = '', authorizationCode = '' }: LoginResult) {
  generation++
  localStore.setToken({ accessToken, refreshToken, authorizationCode, accessToken_time: seconds() })
}

/** A call of the login family: no session goes along, and a refusal never starts a renewal. */
export async function loginCall<Path extends keyof Calls>(
  path: Path,
  values: Calls[Path]['fields'],
): Promise<Calls[Path]['reply']> {
  const { shop } = requesters
  const fields = signedFields(shop, toFields(values as Record<string, Value>), false)
  const reply = await postForm(shop.base() + path, fields, shop.timeout)
  if (!shop.success.includes(String(shop.codeOf(reply)))) {
    throw new RequestError(reply.message || NETWORK_TEXT, reply)
  }
  return reply as Calls[Path]['reply']
}

/** Ends the session because the server said so. What is needed for one quiet login is returned. */
export function endSession() {
  const { mobileNumber = '', unionId = '' } = localStore.getOther()
  const identity = { mobileNumber, unionId, refreshToken: localStore.getRefreshToken() }
  generation++
  localStore.setOther({ mobileNumber: '', unionId: '' })
  localStore.removeStorageSync(keys.member)
  localStore.clearToken()
  return identity
}

type Identity = ReturnType<typeof endSession>

/** The session ended without the member's doing: try once to log in again without a word. */
export function endAndLoginQuietly() {
  if (!hasTokens()) return
  void quietLogin(endSession())
}

export async function quietLogin(identity: Identity) {
  if (!identity.mobileNumber || !identity.refreshToken || quietLoginRuns) return
  if (seconds() - quietLoginAt < YOUNG_TOKEN) return
  quietLoginRuns = true
  const { mobileNumber, unionId } = identity
  let { refreshToken } = identity
  let started = generation
  try {
    const fields = { mobileNumber, refreshToken, unionId: unionId || undefined }
    const { object } = await loginCall('SNSTC/sns/sso/v1/quietLogin', fields)
    if (started !== generation) return
    storeTokens(object)
    started = generation
    refreshToken = object.refreshToken ?? ''
    quietLoginAt = seconds()
    localStore.setOther({ mobileNumber, unionId })
    const [{ loginRequest }, { util }] = await Promise.all([import('./loginRequest'), import('./util')])
    await loginRequest.findMemberDetail()
    util.reloadPage()
  } catch (error) {
    if (started !== generation) return
    // Refused: the visitor stays logged out. Not reached: the next return to the app tries again.
    localStore.clearToken()
    if (error instanceof RequestError && error.isNetworkFailure) {
      localStore.setOther({ mobileNumber, unionId, reloginToken: refreshToken })
    }
  } finally {
    quietLoginRuns = false
  }
}

/** At a return to the app: only a session that a missing network ended is taken up again. */
export function resumeQuietLogin() {
  if (hasTokens()) return
  const { mobileNumber = '', unionId = '', reloginToken = '' } = localStore.getOther()
  localStore.setOther({ reloginToken: '' })
  void quietLogin({ mobileNumber, unionId, refreshToken: reloginToken })
}

const EXPIRED_TEXT = '数据失效,请重新尝试'

async function askForTokens(token: TokenRecord) {
  const started = generation
  try {
    const { object } = await loginCall('SNSTC/sns/sso/v1/refreshToken', { refreshToken: token.refreshToken })
    if (started !== generation) throw new RequestError(EXPIRED_TEXT)
    storeTokens(object)
  } catch (error) {
    if (started === generation && error instanceof RequestError && !error.isNetworkFailure) {
      endAndLoginQuietly()
      throw new RequestError(EXPIRED_TEXT, error.reply)
    }
    throw error
  }
}

/** New tokens for a call that was refused with `used`. Calls refused meanwhile wait for the same renewal. */
export function renewSession(used: TokenRecord): Promise<void> {
  const current = localStore.getToken()
  if (renewal) return renewal
  if (current.accessToken && current.accessToken !== used.accessToken) return Promise.resolve()
  const isYoung = Number(used.accessToken_time) > seconds() - YOUNG_TOKEN
  if (!current.refreshToken || isYoung) {
    endAndLoginQuietly()
    return Promise.reject(new RequestError(EXPIRED_TEXT))
  }
  renewal = askForTokens(current).finally(() => {
    renewal = undefined
  })
  return renewal
}

/** The member logs out: nothing of the session stays, and nobody is logged in again quietly. */
export function forgetSession() {
  const hadSession = hasTokens()
  generation++
  localStore.clearToken()
  localStore.removeStorageSync(keys.member)
  localStore.removeStorageSync('shareTag')
  localStore.set_orderCount(0)
  for (const key of ['orvVipQualificationInfo', 'orvell_member_oneDay', 'PHP_QueryBalance']) {
    localStore.removeStorageSync(key)
  }
  systemStore.updateBalanceRechargeCount(0)
  systemStore.updateWxSettingInfo(null)
  getGlobalAPP().globalData.decryptPhoneNumber = ''
  if (hadSession) {
    localStore.removeStorageSync(keys.clientId)
    localStore.setOther({ mobileNumber: '', unionId: '', reloginToken: '' })
  }
}
