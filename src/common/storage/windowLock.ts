import { sleep } from '@/common/waiting/sleep'
import type { StoredKey } from './keys'
import { readRecord, remove, write } from './store'

type Release = () => void

/** The longest wait for a window that was frozen or closed while it held a lock. */
const MAX_WAIT = 15_000
/** A window sees what another one stored with a small delay. */
const SYNC_DELAY = 50

const sync = () => sleep(SYNC_DELAY)

async function takeBrowserLock(name: string) {
  const release = await new Promise<Release>((granted) => {
    navigator.locks
      .request(name, { signal: AbortSignal.timeout(MAX_WAIT) }, () => new Promise<void>(granted))
      // The wait ran out, or the browser blocks site data and its locks with it.
      .catch(() => granted(() => {}))
  })
  await sync()
  return release
}

/** Of two windows that write their claim at the same moment, the last one finds it again and wins. */
async function takeStoredLock(name: StoredKey): Promise<Release> {
  const claim = () => readRecord<{ owner: number; time: number }>(name)
  const owner = Math.random()
  do {
    while (Math.abs(Date.now() - (claim()?.time ?? 0)) < MAX_WAIT) await sync()
    write(name, { owner, time: Date.now() })
    await sync()
  } while (claim()?.owner !== owner)
  return () => {
    if (claim()?.owner === owner) remove(name)
  }
}

/** Runs `work` while no other window of the browser holds this lock. Plain http has no `navigator.locks`. */
export async function withWindowLock<Result>(name: StoredKey, work: () => Result | Promise<Result>) {
  const release = await (navigator.locks ? takeBrowserLock(name) : takeStoredLock(name))
  try {
    return await work()
  } finally {
    release()
  }
}
