import { onScopeDispose, ref, watch, type Ref } from 'vue'

/** How much of the window the phone's keyboard covers while `isWatching`. */
export function useKeyboardHeight(isWatching: Ref<boolean>) {
  const height = ref(0)
  const view = window.visualViewport

  function measure() {
    // Zoomed in by two fingers the view is smaller too.
    height.value = view?.scale === 1 ? Math.max(0, window.innerHeight - view.height - view.offsetTop) : 0
  }
  function stop() {
    view?.removeEventListener('resize', measure)
    view?.removeEventListener('scroll', measure)
  }

  watch(
    isWatching,
    (isOn) => {
      stop()
      if (!isOn) return
      measure()
      view?.addEventListener('resize', measure)
      view?.addEventListener('scroll', measure)
    },
    { immediate: true },
  )
  onScopeDispose(stop)
  return height
}
