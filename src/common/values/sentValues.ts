import { toFixed } from './prices'

/** A number in a reply: services send it as a number or as a text. */
export type Figure = number | string

/** A single value of a reply. None is sent as null or not at all. */
export type Sent = Figure | null | undefined

/** An amount or a count. None counts as 0. */
export const amountOf = (sent: Sent) => Number(sent) || 0

/** An amount with two decimals. */
export const twoDecimals = (sent: Sent) => toFixed(amountOf(sent), 2)

/** An id, an order number or words. None is the empty text. */
export const textOf = (sent: Sent) => String(sent ?? '')

/** A yes or no, sent as true, 1, "1", "true" or "Y". None is no. */
export const flagOf = (sent: Sent | boolean) => !['', '0', 'false', 'N'].includes(String(sent ?? ''))

/** Compares ids, flags and codes: 1 and "1" are the same. None is the same as nothing, not even 0 or another none. */
export const isSame = (sent: Sent, other: Sent) => textOf(sent) !== '' && textOf(sent) === textOf(other)
