import { md5 as digest } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import type { Calls, Path, Via, ViaOf } from '../src/common/calls'

/** The shop that all services share. Each keeps its own part of the state: see `slice`. */
export interface Shop {
  /** Milliseconds by the shop's clock. */
  now: () => number
  /** Advances the clock: orders time out, tokens expire, friends help. */
  moveTime: (milliseconds: number) => void
}

export interface Member {
  id: string
  mobile: string
  /** The phone number in the encrypted form that other services pass around. */
  encryptedMobile: string
  /** Digest of the password; empty until the member chose one. */
  password: string
  nickName: string
  imageUrl: string
  openId: string
  unionId: string
  guideNo: string
  /** Own guide tag, also the invite code. */
  tag: string
  guideType: string
  buyLevel: string
  receiveLevel: string
  orderCount: number
  lastPayTime: string
  orderPayableFee: number
  vipObject: Record<string, unknown> | null
}

/** A request as a service sees it. Its fields are strings, as they were sent. */
export interface Call<P extends Path = Path> {
  path: P
  fields: { [Name in keyof Calls[P]['fields']]: string } & Record<string, string | undefined>
  /** The logged-in member; undefined for requests without a session. */
  member?: Member
  file?: File
  shop: Shop
  /** The origin at which the client reaches the shop, without a trailing "/". */
  origin: string
}

export type Answer<P extends Path> = (
  call: Call<P>,
) => Calls[P]['reply'] | Response | Promise<Calls[P]['reply'] | Response>

/** A service's handlers by path, type-checked against the client's declaration of each call. */
export type Answers = { [P in Path]?: ViaOf<P> extends 'LumoRequest' ? Answer<P> : AnswerVia<P> }

/** Made by `via`, for a call that takes another requester than the usual one. */
export interface AnswerVia<P extends Path> {
  via: Via[]
  answer: Answer<P>
}

type IsSame<First, Second> = [First, Second] extends [Second, First] ? true : false

/** Handlers for the calls that are declared with exactly this `via`. */
type AnswersVia<V extends Via> = { [P in Path as IsSame<ViaOf<P>, V> extends true ? P : never]?: Answer<P> }

/**
 * Handlers for calls with a `via`; the shop refuses them from any other requester. Use `...via('LumoRequest_add_php', {
 * … })`, or pass a list for a union.
 */
export function via<V extends Via>(ways: V | V[], answers: NoInfer<AnswersVia<V>>): Answers {
  return Object.fromEntries(Object.entries(answers).map(([path, answer]) => [path, { via: [ways].flat(), answer }]))
}

/** A refusal: `message` is what the shopper reads. */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly returnCode: number = -2,
    readonly object: unknown = null,
  ) {
    super(message)
  }
}

export const md5 = (text: string) => bytesToHex(digest(utf8ToBytes(text)))

export const ok = <Payload>(object: Payload, message = '') => ({ returnCode: 0, message, object })
export const okData = <Payload>(data: Payload, message = '') => ({ code: 0, message, data })

/** The member of a request that requires a login. */
export function memberOf({ member }: { member?: Member }): Member {
  if (!member) throw new Refusal('请登录', -12)
  return member
}

/** A part of the shop's state, created on first use: `const carts = slice(() => new Map())`, then `carts(shop)`. */
export function slice<State>(create: (shop: Shop) => State) {
  const states = new WeakMap<Shop, State>()
  return (shop: Shop) => {
    if (!states.has(shop)) states.set(shop, create(shop))
    return states.get(shop)!
  }
}

/**
 * For every call that creates something or moves money. When a connection breaks, a browser may resend the request with
 * the same time and signature; the repeat gets the first response. After a refusal the call runs again. Not for calls
 * that shoppers repeat within a second, such as adding to the cart.
 */
export function once<P extends Path>(answer: (call: Call<P>) => Calls[P]['reply']): Answer<P> {
  const replies = slice(() => new Map<string, Calls[P]['reply']>())
  function answerOnce(call: Call<P>) {
    const { t, time, h, sign } = call.fields
    // Without a time, a new call looks the same as a resent one.
    if (!(t ?? time)) return answer(call)
    const key = `${call.path} ${h ?? sign}`
    if (!replies(call.shop).has(key)) replies(call.shop).set(key, answer(call))
    return replies(call.shop).get(key)!
  }
  return Object.assign(answerOnce, { isOnce: true })
}

/**
 * One page of a list, by the fields of a call. Pages count from 1. However many rows are asked for, it never holds more
 * than `most`: give it only for calls that usually ask for larger pages.
 */
export function pageOf<Row>(rows: Row[], page: number | string, size: number | string, most = 20) {
  const start = (Number(page) - 1) * Number(size)
  return rows.slice(start, start + Math.min(Number(size), most))
}

/** The values of a comma-separated field. */
export const splitList = (field = '') => field.split(',').filter(Boolean)

/** A flag as most services send it. */
export const yesOrNo = (isSet: unknown): 'Y' | 'N' => (isSet ? 'Y' : 'N')

/** A text as the server stores it: emoji become character references such as "&#128522;". */
export const coded = (text: string) => text.replace(/[\u{10000}-\u{10FFFF}]/gu, (emoji) => `&#${emoji.codePointAt(0)};`)

/** Cycles through the values, to vary the demo's data. */
export const take = <Value>(values: readonly Value[], index: number) => values[index % values.length]!
