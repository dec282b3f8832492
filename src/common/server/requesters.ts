import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore, type TokenRecord } from '@/common/storage/localStore'
import { settings } from '@settings'
import { noAnswer, RequestError } from './failure'
import { commonFields, shopFields, shopSignature } from './shopProtocol'
import { md5, signedText, type Fields } from './signing'

/** The protocol of one family of services: added fields, signature and the meaning of reply codes. */
export interface Requester {
  /** Base address of its paths. */
  base: () => string
  fields: (now: string) => Fields
  /** Session fields that are sent with a call that needs a login. */
  session: (keyof Fields)[]
  sign: (fields: Fields, token?: TokenRecord) => Fields
  /** Reads the reply's status code. */
  codeOf: (reply: Record<string, unknown>) => unknown
  success: string[] | 'every code'
  renews: string[]
  ends: string[]
  timeout: number
  /** A call with an empty field is rejected before it is sent. */
  refusesEmpty: boolean
}

const { signKeyShop, signKeyActivity, signKeyGateway, signKeyJson } = settings
for (const [name, key] of Object.entries({ signKeyShop, signKeyActivity, signKeyGateway, signKeyJson })) {
  if (!key) console.error(`The setting ${name} has no value: calls signed with it will be refused.`)
}

const version_v1 = () => getGlobalAPP().globalData.showversion

const byReturnCode = (reply: Record<string, unknown>) => reply.returnCode ?? reply.code
const byCode = (reply: Record<string, unknown>) => reply.code ?? reply.returnCode

const RENEWING = ['-60000012', '-60000014']
const environment = () => localStore.getEnvironment()

const shop: Requester = {
  base: environment,
  fields: (now) => shopFields(now, version_v1()),
  session: ['accessToken', 'memberId'],
  sign: shopSignature,
  codeOf: byReturnCode,
  success: ['0', '200'],
  renews: [...RENEWING, '-7'],
  ends: ['-12', '-101102'],
  timeout: 60_000,
  refusesEmpty: true,
}

const php: Requester = {
  ...shop,
  fields: (now) => ({ ...commonFields(), time: now, version: '300', version_v1: version_v1() }),
  session: [],
  sign: (fields) => ({ sign: md5(`${signedText(fields)}&key=${settings.signKeyShop}`) }),
  codeOf: byCode,
  success: ['0'],
  ends: [],
}

const gateway = (fields: Fields) => md5(`${signedText(fields)}&app_key=${settings.signKeyGateway}`)

export const requesters = {
  shop,
  /** Resolves with refusals too. */
  open: {
    ...shop,
    fields: (now) => ({ ...commonFields(), t: now, version: '300' }),
    session: ['accessToken'],
    success: 'every code',
    renews: [],
    ends: [],
    timeout: 18_000,
    refusesEmpty: false,
  },
  php,
  activity: {
    ...php,
    fields: (now) => ({ ...commonFields(), time: now, version: '3' }),
    sign: (fields) => ({ sign: md5(`${signedText(fields)}&key=${settings.signKeyActivity}`) }),
    renews: RENEWING,
  },
  gateway: {
    ...php,
    base: () => settings.apiHost,
    fields: (now) => ({ ...commonFields(), time: now, version: '3', quengo_appid: '3' }),
    session: ['accessToken', 'memberId'],
    sign: (fields) => ({ h: gateway(fields).toUpperCase() }),
    renews: RENEWING,
  },
  poster: {
    ...php,
    base: () => settings.apiHost,
    fields: (now) => ({ ...commonFields(), time: now, t: now, version: '2', quengo_appid: '3' }),
    sign: (fields) => ({ h: gateway(fields) }),
    renews: RENEWING,
  },
} satisfies Record<string, Requester>

type Codes = Pick<Requester, 'codeOf' | 'success' | 'renews' | 'ends'>

/** The codes of the JSON services. */
export const jsonCodes: Codes = { codeOf: byCode, success: ['200'], renews: [], ends: [] }

/** What a reply's code means to this requester. Throws for a reply without a code. */
export function judge(requester: Codes, reply: Record<string, unknown>) {
  const code = String(requester.codeOf(reply) ?? '')
  if (!code) throw noAnswer()
  if (requester.success === 'every code' || requester.success.includes(code)) return 'success'
  if (requester.renews.includes(code)) return 'renew'
  if (requester.ends.includes(code)) return 'end'
  return 'refused'
}

/** Returns a successful reply and throws any other, for calls that never renew or end the session. */
export function accepted(requester: Codes, reply: Record<string, any>) {
  if (judge(requester, reply) !== 'success') throw new RequestError(reply.message, reply)
  return reply
}

/** Seconds by the server's clock. */
const nowInSeconds = () =>
  String(Math.floor(Date.now() / 1000) - (Number(getGlobalAPP().globalData.ServerTimestamp) || 0))

/** All fields of one call with their signature, as they are sent. */
export function signedFields(requester: Requester, values: Fields, login: boolean) {
  const stored = localStore.getToken()
  const token = login && stored.accessToken ? stored : undefined
  const session: Fields = token ? { accessToken: token.accessToken, memberId: localStore.getMemberID() } : {}
  const fields = { ...values, ...requester.fields(nowInSeconds()) }
  for (const name of requester.session) if (session[name]) fields[name] = session[name]
  return { ...fields, ...requester.sign(fields, token) }
}
