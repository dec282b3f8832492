import { settings } from '@settings'
import { readTime } from './common/values/clock'
import { parseJson } from './common/values/parseJson'
import { sleep } from './common/waiting/sleep'
import { loadPicture } from './common/document/loadPicture'
import { scrollingStopped } from './common/document/scrollingStopped'
import { schemeHandler } from './common/links/schemeHandler'
import { loginRequest, memberIsRecent } from './common/member/loginRequest'
import { followOtherWindows } from './common/member/otherWindows'
import { ignoreFailure, request } from './common/server/request'
import { loginQuietly } from './common/server/session'
import { fetchStartUp } from './common/server/startUp'
import { startForegroundVisit } from './common/server/visit'
import { getGlobalAPP } from './common/storage/globalData'
import { localStore, serverNow } from './common/storage/localStore'
import { firstScreenShown, host, shareCardOf, idle } from './host'
import { pressByKey } from './keyboard'
import { platform } from './platform'
import { dropSecondTap } from './secondTap'
import cartPicture from './static/empty/cart.webp'
import errorPicture from './static/empty/error.webp'
import loginPicture from './static/empty/login.webp'
import missingPicture from './static/empty/missing.webp'
import pictureInPlace from './static/missing.svg'
import { systemStore } from './store/system'
import { tabs } from './tabs'

/** Red-packet addresses are valid for a while only. */
function dropOldPacketAddress() {
  const expires = Number(localStore.getStorageSync('LUMO_packageRed_address_expiration'))
  if (expires > Date.now()) return
  for (const name of ['address_expiration', 'address_data', 'safetyLevel_data']) {
    localStore.removeStorageSync(`LUMO_packageRed_${name}`)
  }
}

/** Steps of one start; none waits for another, and each may fail without a word. */
export function launch() {
  const { globalData } = getGlobalAPP()
  const device = platform.device.info()
  globalData.windowHeight = device.windowHeight
  globalData.skelet_navigationBar_data = `${2 * device.statusBarHeight}rpx`
  localStore.setStorageSync('deviceInfo', { ...device, version: settings.version })
  request.readServerTime().catch(ignoreFailure)
  dropOldPacketAddress()
  followOtherWindows()
  // A first visit has no stored copy to show its prices with meanwhile.
  setTimeout(() => fetchStartUp().catch(ignoreFailure), localStore.getLumo_appStartDataCache() ? 1000 : 0)
  if (loginRequest.isLogin() && !memberIsRecent()) {
    setTimeout(() => loginRequest.findMemberDetail().catch(ignoreFailure), 1300)
  }
  localStore.set_null()
  platform.shareMenu((where) => shareCardOf(host.pages.at(-1), where))

  document.addEventListener('keydown', pressByKey)
  document.addEventListener('click', dropSecondTap, { capture: true })
  document.addEventListener('visibilitychange', () => {
    const isVisible = document.visibilityState === 'visible'
    if (isVisible) startForegroundVisit()
    host.setVisible(isVisible)
    if (isVisible) toForeground()
    else toBackground()
  })
  toForeground()
  void fetchAhead()
}

/** Shown by the boxes for a failure and for a guest, and in place of any other picture, when the network is gone. */
const boxPictures = [errorPicture, loginPicture, cartPicture, missingPicture, pictureInPlace]
/** Browsers may drop a picture that nothing refers to. */
const keptPictures: HTMLImageElement[] = []

/** What the next taps need, one after the other while nothing else happens; the first page's pictures go before. */
async function fetchAhead() {
  await firstScreenShown()
  await sleep(500)
  const steps = [
    async () => (await import('./common/document/nearWindow')).prepareAhead(document.body),
    () => host.prefetch('pages/goodsDetails/goodsDetailsPages'),
    // Texts and pictures about a missing network have to be there before the network is gone.
    () => import('./common/prompts/toast'),
    ...boxPictures.map((address) => async () => keptPictures.push(await loadPicture(address))),
    async () => loginRequest.isLogin() && (await import('./common/goods/addToCart')).refreshCartBadge(),
    // Running a page's code and adding its styles takes several frames, and the gaps between frames count as idle.
    ...tabs.map(({ pagePath }) => async () => {
      await scrollingStopped()
      await host.prefetch(pagePath)
    }),
  ]
  for (const step of steps) {
    await idle()
    // Fetched again when it is needed.
    await step().catch(() => {})
  }
}

let quietLogin: ReturnType<typeof setTimeout> | undefined
const opened = new Set<string>()

function toForeground() {
  const { globalData } = getGlobalAPP()
  platform.push.clearBadge()
  globalData.pushCallback = openPushMessage
  platform.push.subscribe({
    clientId: systemStore.updatePushCID,
    opened: (message) => globalData.pushCallback(message),
  })
  quietLogin = setTimeout(loginQuietly, 3500)
  openCampaign()
  platform.wechat.subscriptionSettings().then(systemStore.updateWxSettingInfo, () => {})
  systemStore.updateWXH5Env(false)
}

const toBackground = () => clearTimeout(quietLogin)

/** A campaign opens its page once in a run of the app: else nobody would reach another page. */
function openCampaign() {
  const now = serverNow()
  const campaign = settings.campaignRedirects.find(
    ({ from, to, address }) => readTime(from) <= now && now < readTime(to) && !opened.has(address),
  )
  if (!campaign) return
  opened.add(campaign.address)
  schemeHandler.gotoPage(campaign.address)
}

function openPushMessage(payload: unknown) {
  const message = typeof payload === 'string' ? parseJson(payload) : payload
  const path = (message as { path?: unknown } | null | undefined)?.path
  if (path) schemeHandler.openUrl(path)
}
