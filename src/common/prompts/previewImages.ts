import { showImagePreview } from 'vant'
import { host } from '@/host'
import { closeWithPage } from './closeWithPage'

/** Shows pictures full-screen until a tap, the phone's back or another page closes them. */
export function previewImages(images: string[], startPosition = 0) {
  const release = closeWithPage(host.pages.at(-1), () => preview?.close())
  const preview = showImagePreview({
    images,
    startPosition,
    closeOnPopstate: false,
    showIndex: images.length > 1,
    onClose: release,
  })
}
