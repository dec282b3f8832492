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
