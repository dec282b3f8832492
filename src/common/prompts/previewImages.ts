import { showImagePreview } from 'vant'
import { host } from '@/host'
import { closeWithPage } from './closeWithPage'

/**
 * Milliseconds in which a tap doesn't close the preview: it may be the second one of the double tap that has opened it.
 * Vant itself takes 250 to tell a tap from a double tap.
 */
const OPENING = 800

/** Shows pictures full-screen until a tap, the phone's back or another page closes them. */
export function previewImages(images: string[], startPosition = 0) {
  const release = closeWithPage(host.pages.at(-1), () => preview?.close())
  const openedAt = Date.now()
  const preview = showImagePreview({
    images,
    startPosition,
    closeOnPopstate: false,
    beforeClose: () => Date.now() - openedAt > OPENING,
    showIndex: images.length > 1,
    onClose: release,
  })
}
