import { md5 as md5Bytes } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

/** Digest as 32 lower-case hexadecimal characters. */
export const md5 = (text: string) => bytesToHex(md5Bytes(utf8ToBytes(text)))

export type Fields = Record<string, string>

export type Value = string | number | boolean | null | undefined | readonly (string | number)[]

/** An optional field without a value is left out; a list is sent as its items joined by commas. */
export const toFields = (values: Record<string, Value>): Fields =>
  Object.fromEntries(
    Object.entries(values)
      .filter(([, value]) => value !== undefined)
      .map(([name, value]) => [name, value === null ? '' : String(value)]),
  )

/** The text to hash: all fields sorted by name, capitals first, values not encoded. */
export const signedText = (fields: Fields) =>
  Object.keys(fields)
    .sort()
    .map((name) => `${name}=${fields[name]}`)
    .join('&')
