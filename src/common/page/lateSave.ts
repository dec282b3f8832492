import { usePagePresence } from '@/common/waiting/pagePresence'
import { host, onAppEvent } from '@/host'

const LATE_SAVE = 'lateSave'

/** For the page below a form or an order: loads again if something was saved there only after the member had gone back. */
export const onLateSave = (reload: () => unknown) => onAppEvent(LATE_SAVE, reload)

/** Returns what the page above calls when a save has ended. */
export function useLateSave() {
  const { isClosed } = usePagePresence()
  return () => {
    if (isClosed()) host.events.emit(LATE_SAVE)
  }
}
