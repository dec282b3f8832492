import { shallowReactive } from 'vue'
import { settings } from '@settings'

/** App-wide state in memory; none of it is stored. Its fields are reactive. */
interface GlobalData {
  /** Seconds by which the phone's clock is ahead of the server's; "" until the server answered. */
  ServerTimestamp: number | ''
  showversion: string
  /** The start-up configuration, once it has arrived in this run. */
  appStartData?: Record<string, any>
  /** Strips of recommended goods show only while true. */
  app_audit: boolean
  /** New at each return to the foreground. */
  openUnique: string
  launchChannel: string
  windowHeight: number
  skelet_navigationBar_data: string
  /** The member's decrypted mobile number; cleared with the session. */
  decryptPhoneNumber: string
  appshowLoading: boolean
  newPeoplePrompt: boolean
  shareIstag: boolean
  show_ms_bargain_goods: boolean
  guideNumber: string
  is_show_ativity_order_courtesy: boolean
  openPayWebUrl: string
  withdraw_state: boolean
  luckdrawId: string
  helpMid: string
  helpOpenId: string
  showLiveView: boolean
  oldUserID: string | null
  jd_first_time_cms?: boolean
  grassDebug: boolean
  open_test: boolean
  /** Opens the page that a push message names. */
  pushCallback: (payload: unknown) => void
}

const start = () =>
  shallowReactive<GlobalData>({
    ServerTimestamp: '',
    showversion: settings.version,
    app_audit: true,
    openUnique: '',
    launchChannel: '',
    windowHeight: 0,
    skelet_navigationBar_data: '100rpx',
    decryptPhoneNumber: '',
    appshowLoading: true,
    newPeoplePrompt: true,
    shareIstag: false,
    show_ms_bargain_goods: false,
    guideNumber: '',
    is_show_ativity_order_courtesy: false,
    openPayWebUrl: '',
    withdraw_state: false,
    luckdrawId: '',
    helpMid: '',
    helpOpenId: '',
    showLiveView: false,
    oldUserID: null,
    grassDebug: false,
    open_test: false,
    pushCallback: () => {},
  })

const app = { globalData: start() }

export const getGlobalAPP = () => app

/** Resets the state as after a restart; for tests. */
export const restartGlobalData = () => void Object.assign(app, { globalData: start() })
