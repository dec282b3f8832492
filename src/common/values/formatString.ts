import { toFixed } from './prices'
import { changeUrl } from './secureAddress'
import { textOf, type Sent } from './sentValues'

/** Keeps the leading characters and masks the rest with stars. A name of two characters keeps its first. */
export function toFormat(text: Sent, kept: number, masked: number) {
  const characters = [...textOf(text)]
  if (characters.length === 2) return characters[0] + '*'
  if (kept + masked >= characters.length) return characters.join('')
  return characters.slice(0, kept).join('') + '*'.repeat(masked) + characters.slice(kept + masked).join('')
}

/** The parameters of an address, not decoded: only for values copied into another link. Otherwise use `readQuery`. */
export function parseQueryString(address: string): Record<string, string | undefined> {
  const query = address.split('?')[1]
  if (query === undefined) return {}
  return Object.fromEntries(query.split('&').map((pair) => pair.split('=', 2)))
}

/** One parameter of an address, not decoded; false when it isn't there. */
export const getVar = (address: string, name: string) => parseQueryString(address)[name] ?? false

/** The server's database cannot store emoji, so they are sent as "&#128512;". */
export const utf16toEntities = (text: string) =>
  text.replace(/[\u{10000}-\u{10FFFF}]/gu, (character) => `&#${character.codePointAt(0)};`)

export const uncodeUtf16 = (text: string | null | undefined) =>
  (text ?? '').replace(/&#(\d{6});/g, (_, code) => String.fromCodePoint(Number(code)))

/** The product code in a web product page's address, as found in scanned QR codes. */
export const shopCode = (address: string) => address.match(/shop\/sp-(.*?)\.html/)?.[1] ?? null

export const formatString = { toFormat, changeUrl, getVar, utf16toEntities, uncodeUtf16, toFixed }
