/** For how many ms content that has come is held back by side calls that haven't. What comes later takes its place then. */
export const SIDE_CALL_WAIT = 1000

/** For how many ms the way to an order waits for a call whose answer changes what the shopper pays. */
export const PRICE_CALL_WAIT = 5000

/** Waits for `pending`, but no longer than `ms`; resolves to whether it came in time. No timer outlives the wait. */
export async function waitAtMost(ms: number, pending: Promise<unknown>) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<boolean>((resolve) => (timer = setTimeout(resolve, ms, false)))
  try {
    return await Promise.race([pending.then(() => true), timeout])
  } finally {
    clearTimeout(timer)
  }
}
