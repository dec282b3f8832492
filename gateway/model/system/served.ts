import { slice } from '../../kit'

/** Uploaded pictures and videos by their path relative to the image root. */
export const uploads = slice(() => new Map<string, File>())

/** Target URLs by the last segment of their short links. */
export const shortLinks = slice(() => new Map<string, string>())
