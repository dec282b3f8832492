import { earlyStart } from '@/common/document/earlyStart'

export function preloadPicture(src: string) {
  // Pictures have a low priority until a layout finds them on the screen.
  earlyStart.pictures.set(src, Object.assign(new Image(), { fetchPriority: 'high', src }))
}

/** Fetches scripts and style sheets without running or applying them. */
export function preloadCode(files: string[]) {
  // Requests start in the document's order: the app's own files, further down, must come first.
  setTimeout(() => {
    for (const href of files) {
      const kind = href.endsWith('.css') ? { rel: 'preload', as: 'style' } : { rel: 'modulepreload' }
      document.head.append(Object.assign(document.createElement('link'), kind, { crossOrigin: '', href }))
    }
  })
}
