import { onAppEvent } from '@/host'

/** Calls `reload` when the order gift was claimed on the page above, which has raised the member's balance. */
export const onOrderGiftClaimed = (reload: () => unknown) =>
  onAppEvent('orderCourtesy_back', (text: string) => void (text === '返回了' && reload()))
