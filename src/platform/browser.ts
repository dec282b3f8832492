import { settings } from '@settings'
import { Cancelled, NotAllowed, NotOffered, type Platform } from './types'

const ONLY_IN_APP = '请在禾岚栖町App中使用该功能'
const notHere = (text = ONLY_IN_APP) => Promise.reject(new NotOffered(text))

/** Opens the browser's file dialog; closing it counts as a cancel. */
function chooseFiles(accept: string, multiple: boolean, camera: boolean) {
  return new Promise<File[]>((resolve, reject) => {
    const input = document.createElement('input')
    Object.assign(input, { type: 'file', accept, multiple, hidden: true })
    if (camera) input.capture = 'environment'
    input.onchange = input.oncancel = () => {
      input.remove()
      if (input.files?.length) resolve([...input.files])
      else reject(new Cancelled())
    }
    // Safari doesn't reliably report what was chosen with an input outside the document.
    document.body.append(input)
    input.click()
  })
}

/** The way to copy where `navigator.clipboard` is missing (plain http) or refused (some web views). */
function copySelection(text: string) {
  const focused = document.activeElement as HTMLElement | null
  // Read-only, so that no keyboard opens.
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true })
  field.style.cssText = 'position:fixed;top:0;opacity:0'
  document.body.append(field)
  field.select()
  field.setSelectionRange(0, text.length)
  const isCopied = document.execCommand('copy')
  field.remove()
  focused?.focus({ preventScroll: true })
  if (!isCopied) throw new NotAllowed()
}

async function shareSheet(content: ShareData) {
  try {
    await navigator.share(content)
  } catch (error) {
    throw (error as Error).name === 'AbortError' ? new Cancelled() : error
  }
}

function download(file: File) {
  const address = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), { href: address, download: file.name }).click()
  setTimeout(() => URL.revokeObjectURL(address), 10_000)
}

async function handOverImages(files: File[]) {
  // iOS puts downloads into Files; its share sheet can save to the album. Android's sheet cannot.
  const isIos = CSS.supports('-webkit-touch-callout', 'none')
  if (isIos && navigator.canShare?.({ files })) await shareSheet({ files })
  else files.forEach(download)
}

export const browser: Platform = {
  device: {
    info: () => ({
      platform: settings.terminalType === 'IOS' ? 'ios' : 'android',
      system: /\(([^;)]+;[^;)]+)/.exec(navigator.userAgent)?.[1] ?? '',
      model: navigator.userAgent.slice(0, 200),
      screenWidth: screen.width,
      // A getter, because reading it forces a layout, and every logged event asks for the other fields.
      get windowHeight() {
        return innerHeight
      },
      // The page begins below the status bar.
      statusBarHeight: 0,
    }),
    // Browsers prompt for permissions themselves, and a page cannot open their settings.
    openSettings: () => {},
  },
  clipboard: {
    async write(text) {
      try {
        await navigator.clipboard.writeText(text)
      } catch {
        copySelection(text)
      }
    },
    read: () => navigator.clipboard.readText(),
  },
  album: {
    chooseImages: async ({ count = 1, camera = false } = {}) =>
      (await chooseFiles('image/*', count > 1, camera)).slice(0, count),
    chooseVideo: async () => (await chooseFiles('video/*', false, false))[0]!,
    savesDirectly: false,
    saveImage: (image, name) => handOverImages([new File([image], name, { type: image.type })]),
    handOverImages,
  },
  scanner: {
    async scan() {
      const Detector = (
        globalThis as {
          BarcodeDetector?: new () => { detect: (image: ImageBitmap) => Promise<{ rawValue: string }[]> }
        }
      ).BarcodeDetector
      if (!Detector) {
        const { scannerSheet } = await import('./scannerSheet').catch(() => notHere('扫码功能加载失败，请检查网络'))
        return scannerSheet()
      }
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
  // An installed web app could receive push messages, but the shop has no web push.
  push: { clearBadge: () => {}, subscribe: () => {} },
  share: {
    isOffered: typeof navigator !== 'undefined' && 'share' in navigator,
    send: ({ title, summary, link }) => shareSheet({ title, text: summary, url: link }),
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
    // The shop's payment page opens over the client and reports the outcome.
    async pay(kind, order) {
      const { paymentSheet } = await import('./paymentSheet')
      return paymentSheet(kind, order)
    },
  },
}
