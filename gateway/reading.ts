/*
 * Turns a request into its path and flat text fields, and finds which client requesters could have
 * signed such fields. `readCall` picks a format by method and content type and returns all fields
 * beside the part a signature covers. `possibleSenders` rebuilds the signed text from a set of
 * fields and compares it with each requester's own hash, so both must agree on the format and on
 * how values become text.
 */
import { settings } from '../settings'
import type { Via } from '../src/common/calls'
import { md5 } from './kit'

type Fields = Record<string, string>

/** How a request carried its fields. */
type Format = 'query' | 'form' | 'json' | 'upload'

function formatOf({ method, headers }: Request): Format {
  const type = headers.get('content-type') ?? ''
  if (method !== 'POST') return 'query'
  if (type.includes('json')) return 'json'
  return type.includes('multipart') ? 'upload' : 'form'
}

/** Parses a request: form, JSON, upload or query. */
export async function readCall(request: Request, apiPath: string) {
  const url = new URL(request.url)
  const path = decodeURIComponent(url.pathname).slice(apiPath.length)
  const format = formatOf(request)
  const query: Fields = Object.fromEntries(url.searchParams)
  const fields: Fields = {}
  let file: File | undefined
  if (format === 'json') {
    const body: Record<string, unknown> = await request.json()
    for (const [name, value] of Object.entries(body)) {
      // Signatures are computed over text, so nested values go back to JSON and the rest to their
      // plain text: 5 becomes "5" and null becomes "null".
      fields[name] = value !== null && typeof value === 'object' ? JSON.stringify(value) : String(value)
    }
  } else if (format === 'upload') {
    // Text parts of an upload are dropped, and of several files the last one stays.
    for (const value of (await request.formData()).values()) if (typeof value !== 'string') file = value
  } else if (format === 'form') Object.assign(fields, Object.fromEntries(new URLSearchParams(await request.text())))
  // A form's signature covers only its body.
  const all = { ...query, ...fields }
  // A form sent to `?a=1` with the body `b=2` has both in `fields` but only b in `signed`. Where
  // both carry a name, the body's value wins.
  return { path, fields: all, signed: format === 'form' ? fields : all, file, origin: url.origin, format }
}

/**
 * The requesters that would have sent and signed a call like this one; none when its signature is wrong.
 * `LumoRequest` and `NewLumoRequest` sign alike, so only the compiler tells them apart.
 */
export function possibleSenders(format: Format, { h, sign, ...fields }: Fields, authorizationCode?: string): Via[] {
  // The order of the fields must not matter, so they are sorted by name: b=2 and a=1 give
  // "a=1&b=2". `h` and `sign` were taken out before, as a hash cannot cover itself.
  const text = Object.keys(fields)
    .sort()
    .map((name) => `${name}=${fields[name]}`)
    .join('&')
  const bySession = md5(authorizationCode ? `${text}&appKey=${authorizationCode}` : text)
  const byGateway = md5(`${text}&app_key=${settings.signKeyGateway}`)
  const byKey = (key: string) => md5(`${text}&key=${key}`)
  const isForm = format === 'form'
  const fits: Record<Via, boolean> = {
    LumoRequest: isForm && h === bySession,
    NewLumoRequest: isForm && h === bySession,
    LumoRequest_add_php: isForm && sign === byKey(settings.signKeyShop),
    LumoRequest_activity_php: isForm && sign === byKey(settings.signKeyActivity),
    LumoRequest_LUMOGAPI_php: isForm && h === byGateway.toUpperCase(),
    LumoRequest_LUMOGAPI_php_two: isForm && h === byGateway,
    notAddSignatureRequest: isForm && !h && !sign,
    jsonRequest: format === 'json' && sign === byKey(settings.signKeyJson),
    uploadImage: format === 'upload' && h === bySession,
    GET: format === 'query',
  }
  return (Object.keys(fits) as Via[]).filter((via) => fits[via])
}
