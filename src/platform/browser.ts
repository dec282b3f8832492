import { settings } from '@settings'
import { Cancelled, NotOffered, type Platform } from './types'

const ONLY_IN_APP = '请在禾岚栖町App中使用该功能'
const notHere = (text = ONLY_IN_APP) => Promise.reject(new NotOffered(text))

/** Opens the browser's file dialog; closing it counts as a cancel. */
function chooseFiles(accept: string, multiple: boolean, camera: boolean) {
  return new Promise<File[]>((resolve, reject) => {
    const input = document.createElement('input')
    Object.assign(input, { type: 'file', accept, multiple })
    if (camera) input.capture = 'environment'
    input.onchange = () => (input.files?.length ? resolve([...input.files]) : reject(new Cancelled()))
    input.oncancel = () => reject(new Cancelled())
    input.click()
  })
}

function download(address: string, name: string) {
  const link = document.createElement('a')
  Object.assign(link, { href: address, download: name })
  link.click()
}

export const browser: Platform = {
  device: {
    info: () => ({
      platform: settings.terminalType === 'IOS' ? 'ios' : 'android',
      system: /\(([^;)]+;[^;)]+)/.exec(navigator.userAgent)?.[1] ?? '',
      model: navigator.userAgent.slice(0, 200),
      screenWidth: screen.width,
      windowHeight: innerHeight,
      // The page begins below the status bar.
      statusBarHeight: 0,
    }),
    // Browsers ask by themselves, and no page can open their settings.
    openSettings: () => {},
  },
  clipboard: {
    write: (text) => navigator.clipboard.writeText(text),
    read: () => navigator.clipboard.readText(),
  },
  album: {
    chooseImages: async ({ count = 1, camera = false } = {}) =>
      (await chooseFiles('image/*', count > 1, camera)).slice(0, count),
    chooseVideo: async () => (await chooseFiles('video/*', false, false))[0]!,
    async saveImage(image, name) {
      const blob = typeof image === 'string' ? await (await fetch(image)).blob() : image
      const address = URL.createObjectURL(blob)
      download(address, name)
      setTimeout(() => URL.revokeObjectURL(address), 10_000)
    },
  },
  scanner: {
    isOffered: 'BarcodeDetector' in globalThis,
    async scan() {
      const Detector = (
        globalThis as {
          BarcodeDetector?: new () => { detect: (image: ImageBitmap) => Promise<{ rawValue: string }[]> }
        }
      ).BarcodeDetector
      if (!Detector) return notHere()
      const [picture] = await chooseFiles('image/*', false, true)
      const [code] = await new Detector().detect(await createImageBitmap(picture!))
      if (!code) throw new NotOffered('未识别到二维码')
      return code.rawValue
    },
  },
  location: {
    current: () =>
      new Promise((resolve, reject) => {
        navigator.geolocation.getCurrentPosition(
          ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
          () => reject(new NotOffered('请允许获取您的位置信息')),
          { timeout: 10_000 },
        )
      }),
  },
  phone: { call: (number) => void (location.href = `tel:${number}`) },
  opener: { open: (address) => void window.open(address, '_blank', 'noopener') },
  // Installed as an app a browser could receive messages too; the shop has no web push.
  push: { clearBadge: () => {}, subscribe: () => {} },
  share: {
    isOffered: typeof navigator !== 'undefined' && 'share' in navigator,
    async send({ title, summary, link }) {
      try {
        await navigator.share({ title, text: summary, url: link })
      } catch (error) {
        throw (error as Error).name === 'AbortError' ? new Cancelled() : error
      }
    },
  },
  shareMenu: () => {},
  login: {
    oneTap: { isOffered: false, accessCode: () => notHere() },
    wechat: { isOffered: false, code: () => notHere() },
    apple: { isOffered: false, identityToken: () => notHere() },
  },
  wechat: {
    isOffered: false,
    share: () => notHere(),
    openMiniProgram: () => notHere(),
    subscriptionSettings: () => notHere(),
    requestSubscription: () => notHere(),
  },
  payment: {
    prepare: () => {},
    // The shop's payment page opens over the client and tells what became of the payment.
    async pay(kind, order) {
      const { paymentSheet } = await import('./paymentSheet')
      return paymentSheet(kind, order)
    },
  },
}
