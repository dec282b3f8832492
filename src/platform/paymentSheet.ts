import { settings } from '@settings'
import type { PayKind, PayOutcome } from './types'

const OUTCOMES = ['paid', 'failed', 'cancelled', 'unknown']

/** Shows the payment page of the shop's server in a frame until it reports an outcome. */
export function paymentSheet(kind: PayKind, order: Record<string, unknown>) {
  return new Promise<PayOutcome>((resolve) => {
    const frame = document.createElement('iframe')
    const query = new URLSearchParams({ kind, order: JSON.stringify(order) })
    frame.src = `${settings.payHost}sheet?${query}`
    frame.title = '支付'
    frame.style.cssText = 'position:fixed;inset:0;z-index:3000;width:100%;height:100%;border:0'

    function onMessage({ source, data }: MessageEvent) {
      if (source !== frame.contentWindow || !OUTCOMES.includes(data?.outcome)) return
      removeEventListener('message', onMessage)
      frame.remove()
      resolve(data.outcome)
    }

    addEventListener('message', onMessage)
    document.body.append(frame)
  })
}
