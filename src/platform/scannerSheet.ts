import { QRCanvas, rearCamera } from 'qr/dom.js'
import { addHook, host } from '@/host'
import { Cancelled, NotOffered } from './types'
import './scannerSheet.css'

const nextFrame = () => new Promise(requestAnimationFrame)

async function openCamera(video: HTMLVideoElement) {
  try {
    return await rearCamera(video)
  } catch (error) {
    const isRefused = (error as Error).name === 'NotAllowedError'
    throw new NotOffered(isRefused ? '请允许使用您的相机' : '相机打开失败，请稍后再试！')
  }
}

/** Shows the camera over the page until it has read a QR code, for browsers without a `BarcodeDetector`. */
export async function scannerSheet() {
  // The second of two quick taps, which both waited for this module.
  if (document.querySelector('.scanner-sheet')) throw new Cancelled()
  const sheet = document.createElement('dialog')
  sheet.className = 'scanner-sheet'
  sheet.setAttribute('aria-label', '扫码')
  sheet.innerHTML = '<video></video><p>将二维码放入框内</p><button type="button">取消</button>'
  document.body.append(sheet)
  sheet.showModal()

  const close = () => {
    sheet.close()
    return true
  }
  sheet.querySelector('button')!.onclick = close
  const closed = new Promise<never>((_, reject) => (sheet.onclose = () => reject(new Cancelled())))
  const page = host.pages.at(-1)
  const hooks = page ? [addHook(page, 'backPress', close), addHook(page, 'unload', close)] : []
  const opening = openCamera(sheet.querySelector('video')!)

  async function read() {
    const camera = await opening
    const canvas = new QRCanvas()
    while (sheet.open) {
      const text = await camera.readFrame(canvas, true)
      if (typeof text === 'string') return text
      await nextFrame()
    }
    return closed
  }

  try {
    return await Promise.race([read(), closed])
  } finally {
    for (const remove of hooks) remove()
    close()
    sheet.remove()
    // The shopper may allow the camera only after closing the sheet. A refusal was reported above.
    opening.then(
      (camera) => camera.stop(),
      () => {},
    )
  }
}
