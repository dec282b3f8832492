import { ref } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { onShow, usePage, usePageTimer } from '@/host'

/** How long the choice is seen before the page closes. */
const GLANCE = 600

/** Hands one choice to the page that opened this one, and goes back to it. */
export function useChoice() {
  const { query, channel } = usePage()
  const timer = usePageTimer()
  /** Id of the opener's present choice, then of the tapped one. */
  const chosenId = ref(query.id ?? '')
  let isClosing = false

  function choose(id: string, address: object) {
    if (isClosing) return
    isClosing = true
    chosenId.value = id
    timer.after(GLANCE, () => {
      channel.emit('acceptDataFromOpenedPage', { address })
      channel.emit('someEvent', { address })
      schemeHandler.navigateBack()
    })
  }
  // Somebody who left in between chooses anew.
  onShow(() => {
    isClosing = false
  })

  return { chosenId, choose }
}
