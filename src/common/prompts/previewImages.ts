import { showImagePreview } from 'vant'
import { addHook, host } from '@/host'

/** Shows pictures full-screen until a tap, the phone's back or another page closes them. */
export function previewImages(images: string[], startPosition = 0) {
  const page = host.pages.at(-1)
  const hooks: (() => unknown)[] = []
  const preview = showImagePreview({
    images,
    startPosition,
    closeOnPopstate: false,
    showIndex: images.length > 1,
    onClose: () => hooks.forEach((remove) => remove()),
  })
  if (!page) return
  const close = () => {
    preview?.close()
    return true
  }
  hooks.push(
    addHook(page, 'backPress', close),
    addHook(page, 'hide', () => host.pages.at(-1) !== page && close()),
  )
}
