import { md5 as md5Bytes } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

/** Digest as 32 lower-case hexadecimal characters. */
export const md5 = (text: string) => bytesToHex(md5Bytes(utf8ToBytes(text)))

export type Fields = Record<string, string>

/** The text to hash: all fields sorted by name, capitals first, values not encoded. */
export const signedText = (fields: Fields) =>
  Object.keys(fields)
    .sort()
    .map((name) => `${name}=${fields[name]}`)
    .join('&')
