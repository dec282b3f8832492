import { localStore } from '@/common/storage/localStore'
import type { Trial } from './trial'

const KEY = 'trialObj'

/** The trial that the detail page hands to the application page. */
export const handedTrial = {
  store: (trial: Trial) => localStore.setStorageSync(KEY, trial),
  read() {
    const stored = localStore.readRecord<Trial>(KEY)
    return stored?.id ? (stored as Trial) : undefined
  },
  /** Leaves another trial that was handed over since. */
  remove(id: string) {
    if (handedTrial.read()?.id === id) localStore.removeStorageSync(KEY)
  },
}
