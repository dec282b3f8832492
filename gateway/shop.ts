import { settings } from '../settings'
import type { Path } from '../src/common/calls'
import { Refusal, type Answer, type Answers, type Call, type Shop } from './kit'
import { sessionOf } from './model/members'
import { checkSignature, readCall } from './reading'

const families = import.meta.glob<{ default: Answers; unsigned?: Path[] }>('./services/*.ts', { eager: true })
const answers: Record<string, Answer<Path>> = {}
const unsigned = new Set<string>()
for (const [file, family] of Object.entries(families)) {
  const taken = Object.keys(family.default).find((path) => path in answers)
  if (taken) throw new Error(`${file} answers "${taken}", which another service answers already`)
  Object.assign(answers, family.default)
  for (const path of family.unsigned ?? []) unsigned.add(path)
}

type Replacement = object | ((call: Call, usual: () => Promise<Response>) => object | Promise<object | Response>)

/** In place of a reply: the server cannot be reached. */
export const noNetwork = () => {
  throw new TypeError('Failed to fetch')
}

/** In place of a reply: the usual one, late. */
export const after = (milliseconds: number) => async (_: Call, usual: () => Promise<Response>) => {
  await new Promise((resolve) => setTimeout(resolve, milliseconds))
  return usual()
}

const json = (body: unknown, status = 200) =>
  new Response(JSON.stringify(body), { status, headers: { 'content-type': 'application/json;charset=UTF-8' } })

const apiPath = new URL(settings.apiHost || 'http://localhost/api/').pathname

export function openShop({ now }: { now?: string } = {}) {
  let ahead = now ? new Date(now.replace(/-/g, '/')).getTime() - Date.now() : 0
  const shop: Shop = {
    now: () => Date.now() + ahead,
    moveTime: (milliseconds) => void (ahead += milliseconds),
  }
  const replaced = new Map<string, Replacement>()
  const log: { path: string; fields: Record<string, string> }[] = []

  async function usualAnswer(call: Call): Promise<Response> {
    const answer = answers[call.path]
    if (!answer) {
      console.error(`The stand-in shop does not know "${call.path}"`)
      return json({ returnCode: -404, message: `替身商店没有接口 ${call.path}` }, 404)
    }
    try {
      const reply = await answer(call)
      return reply instanceof Response ? reply : json(reply)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      const { returnCode, message, object } = error
      return json({ returnCode, code: returnCode, message, object, data: object })
    }
  }

  async function fetch(request: Request): Promise<Response> {
    const { path, fields, file, origin, isForm } = await readCall(request, apiPath)
    log.push({ path, fields })
    const call = { path: path as Path, fields: fields as Call['fields'], file, shop, origin } as Call
    const replacement = replaced.get(path)
    if (isForm && !unsigned.has(path)) {
      const session = sessionOf(shop, fields.accessToken)
      const fault = checkSignature(fields, session?.authorizationCode)
      if (fields.accessToken && !session) return json({ returnCode: -12, code: -12, message: '请登录' })
      if (fault) return json({ returnCode: -3, code: -3, message: fault })
      if (session && session.expiresAt < shop.now()) return json({ returnCode: -7, code: -7, message: '登录已过期' })
      call.member = session?.member
    } else if (fields.accessToken) call.member = sessionOf(shop, fields.accessToken)?.member
    if (!replacement) return usualAnswer(call)
    const reply = typeof replacement === 'function' ? await replacement(call, () => usualAnswer(call)) : replacement
    return reply instanceof Response ? reply : json(reply)
  }

  return {
    ...shop,
    shop,
    fetch,
    /** Answers a call otherwise from now on; without an answer as usual again. */
    reply(path: Path, answer?: Replacement) {
      if (answer) replaced.set(path, answer)
      else replaced.delete(path)
    },
    /** What the client sent to this path, oldest first. */
    calls: (path: Path) => log.filter((call) => call.path === path).map(({ fields }) => fields),
  }
}

export type OpenShop = ReturnType<typeof openShop>
