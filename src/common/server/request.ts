import type { Calls, Path, PathVia, Via } from '@/common/calls'
import { showPrompt } from '@/common/prompts/showPrompt'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { settings } from '@settings'
import { earlyOrSent } from './earlyReplies'
import { logFailedCall, logIfFailed } from './eventLog'
import { failedWith, ignoreFailure, noSession, RequestError } from './failure'
import { accepted, jsonCodes, judge, requesters, signedFields, type Requester } from './requesters'
import {
  currentSession,
  hasTokens,
  renewSession,
  sessionError,
  sessionRefused,
  waitForRenewal,
  wasRenewed,
} from './session'
import { md5, signedText, toFields, type Fields, type Value } from './signing'
import { fetchRecord, postForm } from './transport'

// Other folders import these from here.
export {
  failedWith,
  failureText,
  ignoreFailure,
  noAnswer,
  noSession,
  refusedWith,
  RequestError,
  toastFailure,
} from './failure'

export interface RequestOptions {
  /** The call needs a session: its tokens are sent, and without one it is refused. */
  login?: boolean
  /** Covers the page with "请稍候..." until the call ends. */
  loading?: boolean
  /** Only the code 0 is success: 200, which `LumoRequest` otherwise accepts, is a refusal. */
  onlyCodeZero?: boolean
  /** For a service that reads the address of a POST: an encoded query, which is not signed. */
  query?: string
}

const LOADING_TEXT = '请稍候...'

type FieldsOf<P extends Path> = Calls[P]['fields']
type ReplyOf<P extends Path> = Calls[P]['reply']
type SendOptions = RequestOptions & { method?: 'POST' | 'GET' }

function refuseEmpty(path: string, values: Fields) {
  // The server decides whether an order needs an ID card.
  const empty = Object.keys(values).find((name) => values[name] === '' && name !== 'idCard')
  if (!empty) return
  const message = `${empty}为空`
  showPrompt.LUMOshowToast(message)
  logFailedCall(path, values, message, { errType: 'errPara' })
  throw new RequestError(message)
}

/** Renews an expired token and repeats the call once. `send` must sign again each time that it runs. */
export async function sendAndRenew(requester: Requester, login: boolean, send: () => Promise<Record<string, any>>) {
  if (login) await waitForRenewal(currentSession())
  let session = currentSession()
  let reply = await send()
  let verdict = judge(requester, reply)
  if (verdict === 'renew') await renewSession(session)
  if (verdict === 'renew' || (verdict === 'end' && (await wasRenewed(session)))) {
    session = currentSession()
    reply = await send()
    verdict = judge(requester, reply)
  }
  if (verdict === 'success') return reply
  if (verdict === 'refused') throw new RequestError(reply.message, reply)
  sessionRefused(session.token)
  throw sessionError(reply, verdict === 'end' ? reply.message : '')
}

/** Measures the offset between the phone's clock and the server's, which refuses calls with a wrong time. */
async function readServerTime() {
  const before = Date.now()
  const { data } = await request.LumoRequest('SNSTC/sns/timestamp', {})
  // The server read its clock about half-way between call and reply.
  const then = (before + Date.now()) / 2
  const second = Math.round(Number(data) / 1000)
  // Without a time the last offset stays: one measured from 0 would have every later call refused.
  if (second) getGlobalAPP().globalData.ServerTimestamp = Math.round(then / 1000) - second
}

const isSuccess = ({ success, codeOf }: Requester, reply: Record<string, unknown>) =>
  success.includes(String(codeOf(reply)))

async function call<P extends Path>(
  requester: Requester,
  path: P,
  given: FieldsOf<P>,
  { login = false, loading = false, method = 'POST', onlyCodeZero = false, query }: SendOptions = {},
): Promise<ReplyOf<P>> {
  const values = toFields(given as Record<string, Value>)
  if (requester.refusesEmpty) {
    if (login && !hasTokens()) throw noSession()
    const token = localStore.getToken()
    if (login && requester === requesters.shop && token.authorizationCode.length < 32) {
      sessionRefused(token)
      throw noSession()
    }
    refuseEmpty(path, values)
  }
  const judged = onlyCodeZero ? { ...requester, success: ['0'] } : requester
  const hide = loading ? showPrompt.showLoading(LOADING_TEXT) : undefined
  try {
    const address = requester.base() + path + (query ? `?${query}` : '')
    const post = () => postForm(address, signedFields(requester, values, login), requester.timeout)
    const send = () => (method === 'GET' ? get(judged, path, values) : sendAndRenew(judged, login, post))
    const pending = login ? send() : earlyOrSent(path, values, (reply) => isSuccess(judged, reply), send)
    return (await logIfFailed(path, values, pending)) as ReplyOf<P>
  } finally {
    hide?.()
  }
}

/** Plain and unsigned; an absolute address is taken as it is. */
async function get(requester: Requester, path: string, values: Fields) {
  const address = /^https?:/.test(path) ? path : requester.base() + path
  const query = new URLSearchParams(values).toString()
  const full = query ? address + (address.includes('?') ? '&' : '?') + query : address
  return accepted(requester, await fetchRecord(full, {}, requester.timeout))
}

const by =
  (requester: Requester) =>
  <P extends Path>(path: P, fields: FieldsOf<P>, options?: SendOptions) =>
    call(requester, path, fields, options)

/** Removes test products from search results, and fully returned lines from an order's returnable lines. */
function withoutTestGoods(path: string, reply: Record<string, any>) {
  const { object } = reply
  if (path === 'SEARCHHK/search/v2/findListByParamsWap' && Array.isArray(object?.cbls)) {
    if (settings.isDebug || getGlobalAPP().globalData.open_test) return
    object.cbls = object.cbls.filter((goods: { materTitle?: string } | null) => !goods?.materTitle?.includes('测试'))
  }
  if (path === 'ORDERTK/order/v2/findByOrderIdByReturn' && Array.isArray(object)) {
    reply.object = object.filter((line: { returnCount?: number | string } | null) => Number(line?.returnCount))
  }
}

async function LumoRequest<P extends Path>(path: P, fields: FieldsOf<P>, options?: SendOptions): Promise<ReplyOf<P>> {
  const reply = await call(requesters.shop, path, fields, options)
  withoutTestGoods(path, reply as Record<string, any>)
  return reply
}

async function LumoRequest_add_php<P extends Path>(path: P, fields: FieldsOf<P>, options?: SendOptions) {
  try {
    return await call(requesters.php, path, fields, options)
  } catch (error) {
    // The code is the general -1: only the text tells that the call's time was wrong.
    if (failedWith(error, 'refused') && error.message === '请求超时!') {
      showPrompt.LUMOshowToast('请求超时!请重试')
      await readServerTime().catch(ignoreFailure)
      showPrompt.LUMOshowToast('请求超时!请重试!!!')
    }
    throw error
  }
}

/** Unsigned. Resolves with refusals too: the caller reads the reply's code. */
async function notAddSignatureRequest<P extends Path>(
  path: P,
  fields: FieldsOf<P>,
  { method = 'POST' }: Pick<SendOptions, 'method'> = {},
): Promise<ReplyOf<P>> {
  const values = toFields(fields as Record<string, Value>)
  const address = settings.apiHost.replace(/\/$/, '') + '/' + path.replace(/^\//, '')
  const { open } = requesters
  const post = async () => accepted(open, await postForm(address, values, open.timeout))
  const reply = await logIfFailed(path, values, method === 'GET' ? get(open, address, values) : post())
  if (String(reply.returnCode ?? reply.code) !== '0')
    logFailedCall(path, values, reply.message ?? '', { returnCode: reply.returnCode ?? reply.code })
  return reply as ReplyOf<P>
}

/** Services that take a signed JSON body below `ESHK/api/services/`. Only code 200 is success. */
export async function jsonRequest<P extends PathVia<'jsonRequest'>>(
  path: P,
  fields: FieldsOf<P>,
  base = localStore.getEnvironment(),
): Promise<ReplyOf<P>> {
  const values = Object.fromEntries(Object.entries(fields as object).filter(([, value]) => value !== undefined))
  const sign = md5(`${signedText(toFields(values))}&key=${settings.signKeyJson}`)
  const init = {
    method: 'POST',
    headers: { 'content-type': 'application/json;charset=UTF-8' },
    body: JSON.stringify({ ...values, sign }),
  }
  const send = async () => accepted(jsonCodes, await fetchRecord(base + path, init, requesters.shop.timeout))
  return (await logIfFailed(path, values, send())) as ReplyOf<P>
}

/** Takes only the calls that are declared with this `via`. */
type Post<V extends Via, Options = RequestOptions> = <P extends PathVia<V>>(
  path: P,
  fields: FieldsOf<P>,
  options?: Options,
) => Promise<ReplyOf<P>>

type Get = <P extends PathVia<'GET'>>(
  path: P,
  fields: FieldsOf<P>,
  options: RequestOptions & { method: 'GET' },
) => Promise<ReplyOf<P>>

/** The service decides which requester a call takes, since each checks its own signature. The path does not tell. */
interface Requesters {
  /** The usual one. Sends the session with `login`; codes 0 and 200 are success. */
  LumoRequest: Get & Post<'LumoRequest'>
  /** Signs like `LumoRequest`, but resolves with refusals too and never renews the session. Not for new calls. */
  NewLumoRequest: Get & Post<'NewLumoRequest'>
  /** PHP services of the wallet and stock, signed with the shop key. Sends no session; only code 0 is success. */
  LumoRequest_add_php: Post<'LumoRequest_add_php'>
  /** PHP services of campaigns, signed with the activity key. Sends no session; only code 0 is success. */
  LumoRequest_activity_php: Post<'LumoRequest_activity_php'>
  /** `LUMOGAPI/api/…`, signed with the gateway key. Sends the session with `login`; only code 0 is success. */
  LumoRequest_LUMOGAPI_php: Post<'LumoRequest_LUMOGAPI_php'>
  /** `DEDEDI/api/sharePoster/…`, signed with the gateway key. Sends no session; only code 0 is success. */
  LumoRequest_LUMOGAPI_php_two: Post<'LumoRequest_LUMOGAPI_php_two'>
  /** Unsigned, for payments. Resolves with refusals too: the caller reads the code. */
  notAddSignatureRequest: Get & Post<'notAddSignatureRequest', never>
  readServerTime: () => Promise<void>
}

export const request: Requesters = {
  LumoRequest,
  NewLumoRequest: by(requesters.open),
  LumoRequest_add_php,
  LumoRequest_activity_php: by(requesters.activity),
  LumoRequest_LUMOGAPI_php: by(requesters.gateway),
  LumoRequest_LUMOGAPI_php_two: by(requesters.poster),
  notAddSignatureRequest,
  readServerTime,
}
