import { host, onUnload } from '@/host'

/** Calls `reload` when the order gift was claimed on the page above, which has raised the member's balance. */
export function onOrderGiftClaimed(reload: () => unknown) {
  const listener = (text: unknown) => void (text === '返回了' && reload())
  host.events.on('orderCourtesy_back', listener)
  onUnload(() => host.events.off('orderCourtesy_back', listener))
}
