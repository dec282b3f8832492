import { settings } from '../settings'
import type { Path, Via } from '../src/common/calls'
import { Refusal, type Answer, type AnswerVia, type Call, type Shop } from './kit'
import { sessionOf } from './model/member/members'
import { possibleSenders, readCall } from './reading'
import { answersLate, roughValue } from './rough'
import { readTimeText } from './time'

/** Path names that obviously create something or move money. Others need `once` too, but their names don't show it. */
const CREATING = /\/(create|exchange|receive|draw|buy|do[A-Z])\w*$/

const services = new Map<string, AnswerVia<Path>>()
const families = import.meta.glob<Record<string, Answer<Path> | AnswerVia<Path>>>('./services/**/*.ts', {
  eager: true,
  import: 'default',
})
for (const [file, answers] of Object.entries(families)) {
  for (const [path, given] of Object.entries(answers)) {
    const service: AnswerVia<Path> = 'via' in given ? given : { via: ['LumoRequest'], answer: given }
    if (services.has(path)) throw new Error(`${file} answers "${path}", which another service answers already`)
    if (CREATING.test(path) && !('isOnce' in service.answer)) throw new Error(`${file}: wrap "${path}" in once()`)
    services.set(path, service)
  }
}

type Replacement = object | ((call: Call, usual: () => Promise<Response>) => object | Promise<object | Response>)

/** A replacement response: the server cannot be reached. */
export const noNetwork = () => {
  throw new TypeError('Failed to fetch')
}

/** A replacement response: the usual one, delayed. */
export const after = (milliseconds: number) => async (_: Call, usual: () => Promise<Response>) => {
  await new Promise((resolve) => setTimeout(resolve, milliseconds))
  return usual()
}

const headers = { 'content-type': 'application/json;charset=UTF-8' }
const json = (body: unknown, status = 200) => new Response(JSON.stringify(body), { status, headers })

const refusal = (code: number, message: string) => json({ returnCode: code, code, message })

/** A path that no service answers may come through any requester: a test may give it a reply. */
function isSentRight(path: string, senders: Via[]) {
  const allowed = services.get(path)?.via ?? senders
  if (senders.some((sender) => allowed.includes(sender))) return true
  if (senders.length) console.error(`"${path}" takes ${allowed.join(' or ')}, but came through ${senders[0]}`)
  return false
}

const apiPath = new URL(settings.apiHost || 'http://localhost/api/').pathname

interface Options {
  /** The shop's initial time, such as "2026-05-01 10:00:00". Defaults to the device's time. */
  now?: string
  /** Replies are as uneven as a real gateway's: see `rough.ts`. */
  isRough?: boolean
}

export function openShop({ now, isRough = false }: Options = {}) {
  let ahead = now ? readTimeText(now) - Date.now() : 0
  const shop: Shop = {
    now: () => Date.now() + ahead,
    moveTime: (milliseconds) => void (ahead += milliseconds),
  }
  const replaced = new Map<string, Replacement>()
  const log: { path: string; fields: Record<string, string> }[] = []

  /** The demo's data names pictures as "/pic/…", also inside HTML. A client on another origin needs the full address. */
  async function send(body: unknown, { path, origin }: Call) {
    if (isRough && answersLate(path)) await new Promise((resolve) => setTimeout(resolve, 1000))
    const text = JSON.stringify(body, isRough ? roughValue : undefined)
    return new Response(text.replaceAll('"/pic/', `"${origin}/pic/`), { headers })
  }

  async function usualAnswer(call: Call): Promise<Response> {
    const answer = services.get(call.path)?.answer
    if (!answer) {
      console.error(`The stand-in shop does not know "${call.path}"`)
      return json({ returnCode: -404, message: `替身商店没有接口 ${call.path}` }, 404)
    }
    try {
      const reply = await answer(call)
      return reply instanceof Response ? reply : await send(reply, call)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      const { returnCode, message, object } = error
      return json({ returnCode, code: returnCode, message, object, data: object })
    }
  }

  async function fetch(request: Request): Promise<Response> {
    const { path, fields, signed, file, origin, format } = await readCall(request, apiPath)
    log.push({ path, fields })
    const session = sessionOf(shop, fields.accessToken)
    if (fields.accessToken && !session) return refusal(-12, '请登录')
    if (!isSentRight(path, possibleSenders(format, signed, session?.authorizationCode))) return refusal(-3, '签名错误')
    if (session && session.expiresAt < shop.now()) return refusal(-7, '登录已过期')

    const call = { path, fields, file, shop, origin, member: session?.member } as Call
    const replacement = replaced.get(path)
    if (!replacement) return usualAnswer(call)
    const reply = typeof replacement === 'function' ? await replacement(call, () => usualAnswer(call)) : replacement
    return reply instanceof Response ? reply : json(reply)
  }

  return {
    ...shop,
    shop,
    fetch,
    /** Replaces a call's response from now on; without `answer` it restores the usual one. */
    reply(path: Path, answer?: Replacement) {
      if (answer) replaced.set(path, answer)
      else replaced.delete(path)
    },
    /** What the client sent to this path, oldest first. */
    calls: (path: Path) => log.filter((call) => call.path === path).map(({ fields }) => fields),
  }
}

export type OpenShop = ReturnType<typeof openShop>
