import { ref } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { onShow, usePage, usePageTimer } from '@/host'

/** Milliseconds in which the shopper sees the selection before the page closes. */
const CLOSE_DELAY = 600

/** Returns one choice to the page that opened this one, then goes back. */
export function useChoice() {
  const { query, channel } = usePage()
  const timer = usePageTimer()
  /** The id selected by the opener, then the tapped one. */
  const chosenId = ref(query.id ?? '')
  let isClosing = false

  function choose(id: string, address: object) {
    if (isClosing) return
    isClosing = true
    chosenId.value = id
    // Not with the delayed step back: the shopper may go back before it.
    // Handed over, because after a reload the opener listens only once it is open again.
    channel.hand('acceptDataFromOpenedPage', { address })
    channel.emit('someEvent', { address })
    timer.after(CLOSE_DELAY, () => schemeHandler.navigateBack())
  }
  // If the page was hidden during the delay, the shopper can choose again.
  onShow(() => {
    isClosing = false
  })

  return { chosenId, choose }
}
