import type { ShareCard } from '@/host'

/** The feature is not available on this phone; `message` is written for the shopper. */
export class NotOffered extends Error {
  override name = 'NotOffered'
}

/** The shopper denied the permission; it can be granted in the phone's settings. */
export class NotAllowed extends Error {
  override name = 'NotAllowed'
}

/** The shopper closed the sheet or dialog; no message should be shown. */
export class Cancelled extends Error {
  override name = 'Cancelled'
}

interface DeviceInfo {
  platform: 'android' | 'ios'
  system: string
  model: string
  screenWidth: number
  windowHeight: number
  statusBarHeight: number
}

export interface ShareContent {
  title: string
  summary?: string
  link: string
  imageUrl?: string
}

/** Mini program of the shop: by its app id or by its launch id. */
interface MiniProgram {
  id: string
  path: string
}

export interface SubscriptionSettings {
  subscriptionsSetting?: { mainSwitch: boolean; itemSettings?: Record<string, string> }
}

/** The apps themselves, or the acquirer's plug-in before WeChat ("01"), Alipay ("04") and 云闪付. */
export type PayKind = 'wechat' | 'alipay' | 'acquirerWechat' | 'acquirerAlipay' | 'quickPass'
/** "unknown": the shopper came back, but no outcome was reported. */
export type PayOutcome = 'paid' | 'failed' | 'cancelled' | 'unknown'

/** Everything outside the page. Pages and services never ask on which platform they run. */
export interface Platform {
  device: {
    info: () => DeviceInfo
    /** The app's permissions on this phone. */
    openSettings: () => void
  }
  clipboard: { write: (text: string) => Promise<void>; read: () => Promise<string> }
  album: {
    /** Older browsers don't report a cancel, and the promise stays open: never choose within a latch. */
    chooseImages: (options?: { count?: number; camera?: boolean }) => Promise<File[]>
    chooseVideo: () => Promise<File>
    /** Whether `saveImage` writes to the album. A browser only hands the picture over and never learns the outcome. */
    savesDirectly: boolean
    saveImage: (image: Blob, name: string) => Promise<void>
    /** For a browser, which may allow only one hand-over for each tap. */
    handOverImages?: (files: File[]) => Promise<void>
  }
  scanner: { scan: () => Promise<string> }
  location: { current: () => Promise<{ latitude: number; longitude: number }> }
  phone: { call: (number: string) => void }
  opener: { open: (address: string) => void }
  push: {
    clearBadge: () => void
    /**
     * Reports the phone's client id and each message that the shopper opens. It is called at each return to the app; the
     * newest `report` replaces the former.
     */
    subscribe: (report: { clientId: (id: string) => void; opened: (message: unknown) => void }) => void
  }
  share: { isOffered: boolean; send: (content: ShareContent) => Promise<void> }
  /** For a wrapped app with a share menu of its own: it asks for the card of the open page. */
  shareMenu: (cardOf: (where: 'friends' | 'moments') => Promise<ShareCard | undefined>) => void
  login: {
    oneTap: { isOffered: boolean; accessCode: () => Promise<string> }
    wechat: { isOffered: boolean; code: () => Promise<string> }
    apple: { isOffered: boolean; identityToken: () => Promise<string> }
  }
  wechat: {
    isOffered: boolean
    share: (content: ShareContent, where: 'friends' | 'moments') => Promise<void>
    openMiniProgram: (program: MiniProgram) => Promise<void>
    subscriptionSettings: () => Promise<SubscriptionSettings>
    /** The consent prompt's results by template id. */
    requestSubscription: (templateIds: string[]) => Promise<Record<string, string>>
  }
  payment: {
    /** Call before the first payment on a page: gives the plug-in its return address. */
    prepare: (app: Record<string, string>) => void
    /** `order` as the shop's server made it; may never settle. */
    pay: (kind: PayKind, order: Record<string, string> | string) => Promise<PayOutcome>
  }
}
