/*
 * Price formatting for lists. Arithmetic belongs to decimal.js, which is not imported here because this file is in the
 * first bundle.
 */

/** A fixed number of decimals, rounded half up: 1.005 gives 1.01, although the binary number is just below. */
export function toFixed(amount: number, decimals: number) {
  if (!Number.isFinite(amount)) throw new TypeError('number不是数字')
  const whole = Math.round(Number(`${amount.toFixed(10)}e${decimals}`))
  return (whole / 10 ** decimals).toFixed(decimals)
}

export const round2 = (amount: number) => Number(toFixed(amount, 2))

/** 12345 fen are "123.45". */
export const pennyToYuan = (fen: number | string) => toFixed(Number(fen) / 100, 2)

/** How far a list price lies above 110 % of the price, in millionths of a yuan; the rounding removes binary noise. */
export const excessOverTenth = (price: number | string, originPrice: number | string | null | undefined) =>
  Math.round((Number(originPrice ?? 0) - Number(price) * 1.1) * 1e6)

/** Whether the second price is at least a tenth above the first, so that it is worth striking through. */
export const compareTwoNumbers = (price: number | string, originPrice: number | string | null | undefined) =>
  excessOverTenth(price, originPrice) >= 0
