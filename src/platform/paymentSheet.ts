import { addHook, host } from '@/host'
import { settings } from '@settings'
import { FRAME_SANDBOX } from './frameSandbox'
import { NotOffered, type PayKind, type PayOutcome } from './types'

const OUTCOMES = ['paid', 'failed', 'cancelled', 'unknown']
/** Milliseconds to wait for the framed page to report that it is ready. */
const PATIENCE = 2000

/**
 * Shows the payment page of the shop's server in a frame until it reports an outcome. As with a payment app, the page
 * behind it gets a hide and then a show event.
 */
export function paymentSheet(kind: PayKind, order: Record<string, string> | string) {
  return new Promise<PayOutcome>((resolve, reject) => {
    const frame = document.createElement('iframe')
    const query = new URLSearchParams({ kind, order: typeof order === 'string' ? order : JSON.stringify(order) })
    frame.src = `${settings.payHost}sheet?${query}`
    frame.title = '支付'
    frame.setAttribute('sandbox', FRAME_SANDBOX)
    frame.style.cssText = 'position:fixed;inset:0;z-index:3000;width:100%;height:100%;border:0;color-scheme:light'

    const page = host.pages.at(-1)
    const giveUp = () => close(() => resolve('unknown'))
    // The page can notice the payment by itself, on return from a payment app, and close below the sheet.
    const hooks = page ? [addHook(page, 'backPress', giveUp), addHook(page, 'unload', giveUp)] : []
    const untrackFrame = host.trackFrame()
    const focused = document.activeElement
    const covered = document.getElementById('app')
    let isThere = false

    function close(answer: () => void) {
      removeEventListener('message', onMessage)
      for (const remove of hooks) remove()
      frame.remove()
      untrackFrame?.()
      if (covered) covered.inert = false
      if (focused instanceof HTMLElement) focused.focus({ preventScroll: true })
      answer()
      // The outcome is delivered before the page's show event.
      setTimeout(() => host.setVisible(true))
      return true
    }

    function onMessage({ source, origin, data }: MessageEvent) {
      // The frame may have gone on to any other page, which must not tell what was paid.
      if (source !== frame.contentWindow || origin !== new URL(settings.payHost).origin) return
      if (data?.isThere) isThere = true
      if (OUTCOMES.includes(data?.outcome)) close(() => resolve(data.outcome))
    }

    frame.onload = () =>
      setTimeout(() => {
        if (!isThere && frame.isConnected) close(() => reject(new NotOffered('支付页面打开失败，请稍后再试！')))
      }, PATIENCE)

    addEventListener('message', onMessage)
    document.body.append(frame)
    if (covered) covered.inert = true
    frame.focus()
    host.setVisible(false)
  })
}
