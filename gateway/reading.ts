import { md5 as digest } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { settings } from '../settings'

const md5 = (text: string) => bytesToHex(digest(utf8ToBytes(text)))

/** Takes a request apart: form, JSON, upload or plain address. */
export async function readCall(request: Request, apiPath: string) {
  const url = new URL(request.url)
  const path = decodeURIComponent(url.pathname).slice(apiPath.length)
  const type = request.headers.get('content-type') ?? ''
  const fields: Record<string, string> = Object.fromEntries(url.searchParams)
  let file: File | undefined
  if (type.includes('json')) {
    const body: Record<string, unknown> = await request.json()
    for (const [name, value] of Object.entries(body)) {
      fields[name] = value !== null && typeof value === 'object' ? JSON.stringify(value) : String(value)
    }
  } else if (type.includes('multipart')) {
    for (const value of (await request.formData()).values()) if (typeof value !== 'string') file = value
  } else if (request.method === 'POST')
    Object.assign(fields, Object.fromEntries(new URLSearchParams(await request.text())))
  return { path, fields, file, origin: url.origin, isForm: request.method === 'POST' }
}

/**
 * The client signs in four ways; the fields tell which, never the path.
 * Returns what is wrong, nothing when the signature holds.
 */
export function checkSignature(all: Record<string, string>, authorizationCode = '') {
  const { h, sign, ...fields } = all
  const text = Object.keys(fields)
    .sort()
    .map((name) => `${name}=${fields[name]}`)
    .join('&')
  if (!h && !sign) return '签名缺失'
  const expected = fields.quengo_appid
    ? [`${text}&app_key=${settings.signKeyGateway}`]
    : h
      ? [text, `${text}&appKey=${authorizationCode}`]
      : [settings.signKeyShop, settings.signKeyActivity, settings.signKeyJson].map((key) => `${text}&key=${key}`)
  return expected.some((one) => md5(one) === (h ?? sign)!.toLowerCase()) ? undefined : '签名错误'
}
