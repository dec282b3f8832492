import type { Calls, Path } from '../src/common/calls'
import type { Member } from './model/members'

/** The shop that all service families share. Each keeps its own part of the state: see `slice`. */
export interface Shop {
  /** Milliseconds by the shop's clock. */
  now: () => number
  /** Lets time pass: orders time out, tokens expire, friends help. */
  moveTime: (milliseconds: number) => void
}

/** A call as a service family sees it: its fields are texts, as they travelled. */
export interface Call<P extends Path = Path> {
  path: P
  fields: { [Name in keyof Calls[P]['fields']]: string } & Record<string, string | undefined>
  /** Who is logged in; nobody for calls without a session. */
  member?: Member
  file?: File
  shop: Shop
  /** Address under which the client reaches the shop, without a final "/". */
  origin: string
}

export type Answer<P extends Path> = (
  call: Call<P>,
) => Calls[P]['reply'] | Response | Promise<Calls[P]['reply'] | Response>

/** What one family of services answers, by path; checked against the client's own description of each call. */
export type Answers = { [P in Path]?: Answer<P> }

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

export const ok = <Payload>(object: Payload, message = '') => ({ returnCode: 0, message, object })
export const okData = <Payload>(data: Payload, message = '') => ({ code: 0, message, data })

/** The member of a call that needs one. */
export function memberOf({ member }: { member?: Member }): Member {
  if (!member) throw new Refusal('请登录', -12)
  return member
}

/**
 * A part of the shop's state, made when it is first asked for:
 * `const carts = slice(() => new Map())`, then `carts(shop)`.
 */
export function slice<State>(create: (shop: Shop) => State) {
  const states = new WeakMap<Shop, State>()
  return (shop: Shop) => {
    if (!states.has(shop)) states.set(shop, create(shop))
    return states.get(shop)!
  }
}
