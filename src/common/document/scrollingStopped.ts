import { sleep } from '../waiting/sleep'

const REST = 150

/** Resolves when nothing has scrolled for a moment. */
export async function scrollingStopped() {
  let hasScrolled = true
  const onScroll = () => (hasScrolled = true)
  document.addEventListener('scroll', onScroll, true)
  while (hasScrolled) {
    hasScrolled = false
    await sleep(REST)
  }
  document.removeEventListener('scroll', onScroll, true)
}
