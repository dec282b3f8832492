import { slice } from '../kit'

/** Uploaded pictures by their path below the image root. */
export const uploads = slice(() => new Map<string, File>())

/** Addresses by the last part of their short links. */
export const shortLinks = slice(() => new Map<string, string>())
