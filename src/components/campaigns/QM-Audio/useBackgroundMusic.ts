import { onBeforeUnmount, onMounted, ref } from 'vue'
import { onHide, onShow } from '@/host'

/** The events after which a browser lets a page make sound. A swipe sends no click. */
const GESTURES = ['click', 'touchend'] as const

/** In Safari "ambient" sound obeys the silent switch. The setting is global, and videos need the default. */
function setAudioSession(type: 'ambient' | 'auto') {
  const { audioSession } = navigator as { audioSession?: { type: string } }
  if (audioSession) audioSession.type = type
}

/** Music that loops while its page is shown. Where the browser refuses to start it, it starts at the next tap. */
export function useBackgroundMusic(url: () => string, isOwnControl: (target: EventTarget | null) => boolean) {
  const audio = Object.assign(new Audio(), { loop: true })
  /** Follows the player's events, not the taps. */
  const isPlaying = ref(false)
  let isWanted = true
  let isHidden = false

  audio.addEventListener('playing', () => (isPlaying.value = true))
  for (const type of ['pause', 'error']) audio.addEventListener(type, () => (isPlaying.value = false))

  function onGesture({ target }: Event) {
    if (!isOwnControl(target)) start()
  }

  function stopWaiting() {
    for (const type of GESTURES) document.removeEventListener(type, onGesture, true)
  }

  function start() {
    stopWaiting()
    if (!isWanted || isHidden || !url()) return
    if (audio.error || audio.getAttribute('src') !== url()) audio.src = url()
    setAudioSession('ambient')
    // Any other failure leaves the button switched off, and a tap on it tries again.
    audio.play().catch(({ name }: DOMException) => {
      if (name !== 'NotAllowedError' || isHidden) return
      for (const type of GESTURES) document.addEventListener(type, onGesture, true)
    })
  }

  function silence() {
    stopWaiting()
    audio.pause()
    setAudioSession('auto')
  }

  function recoverPlay() {
    isWanted = true
    start()
  }

  function pause() {
    isWanted = false
    silence()
  }

  function hide() {
    isHidden = true
    silence()
  }

  onMounted(start)
  onShow(() => {
    isHidden = false
    start()
  })
  onHide(hide)
  onBeforeUnmount(() => {
    hide()
    // Ends the download and frees the decoder.
    audio.removeAttribute('src')
    audio.load()
  })

  return { isPlaying, recoverPlay, pause, togglePlay: () => (isPlaying.value ? pause() : recoverPlay()) }
}
