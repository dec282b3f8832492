import { computed, ref, shallowRef, watch } from 'vue'
import { couponGoodsPage, readCoupons, type MarkCoupon } from '@/common/coupons/coupons'
import { loadPicture } from '@/common/document/loadPicture'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { ignoreFailure, request } from '@/common/server/request'
import { lostSessions } from '@/common/server/session'
import { fetchStartUp } from '@/common/server/startUp'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore, serverNow } from '@/common/storage/localStore'
import { markToday, passedToday } from '@/common/storage/onceADay'
import { systemInfo } from '@/common/tracking/systemInfo'
import { TimeTransformation_couponList } from '@/common/values/dates'
import { changeUrl } from '@/common/values/secureAddress'
import { onShow, usePage, usePageTimer } from '@/host'
import { systemStore } from '@/store/system'
import { settings } from '@settings'

const START = 'startBouncedTime'
const COUPONS = 'homeDiscountCoupon'

/** Like `onShow`, but also runs at once: the pop-ups mount after the page's first show. */
function atEachShow(run: () => unknown) {
  if (usePage().shown) void run()
  onShow(run)
}

/** Reported here, after the content, so that signing and sending don't delay the start. */
export const useRouteReport = () => atEachShow(() => systemInfo.getRouting())

/** The start-up picture: once a day, for members who agreed to the privacy policy. */
export function useStartPicture() {
  const page = usePage()
  const { after } = usePageTimer()
  const isShown = ref(false)
  const picture = ref('')
  let link = ''

  const configuration = async () => (getGlobalAPP().globalData.appStartData ?? (await fetchStartUp())).application

  async function check() {
    if (passedToday(START)) return
    const application = await configuration().catch(ignoreFailure)
    if (!application || !page.shown) return
    // Without a picture the mark is cleared, so the coupon list doesn't open by itself either.
    if (!application.pop_window_img) return localStore.removeStorageSync(START)
    const address = changeUrl(application.pop_window_img)
    const isLoaded = await loadPicture(address).then(Boolean, () => false)
    // Meanwhile a later show may have opened it.
    if (!isLoaded || !page.shown || passedToday(START)) return
    picture.value = address
    link = application.pop_window_url
    isShown.value = true
    markToday(START)
  }

  atEachShow(() => {
    if (localStore.get_privacyBox() === 'yes') after(1500, () => void check())
  })

  function close() {
    isShown.value = false
    markToday(START)
  }

  function open() {
    close()
    // For a live room, which this client lacks, `openUrl` shows its own notice.
    schemeHandler.openUrl(link)
  }

  return { isShown, picture, open, close }
}

export type ReminderCoupon = Pick<
  MarkCoupon,
  'batchCode' | 'name' | 'couponsType' | 'couponsDesc' | 'discount' | 'accrule'
> & { dates: string }

/** Expiring coupons: a floating tab, and their list, which opens by itself once a day. */
export function useCouponReminder(start: ReturnType<typeof useStartPicture>) {
  const coupons = shallowRef<ReminderCoupon[]>([])
  const isListShown = ref(false)
  const isUsed = ref(false)
  let memberId = ''

  async function load() {
    const id = loginRequest.isLogin() ? localStore.getMemberID() : ''
    if (id === memberId) return
    memberId = id
    coupons.value = []
    isListShown.value = false
    isUsed.value = false
    if (!id) return
    const path = 'MARKNEW/mark/coupons/remind/getRemindCouponsByMemberId'
    const reply = await request.LumoRequest(path, { memberId: id }).catch(ignoreFailure)
    if (id !== memberId) return
    coupons.value = readCoupons(reply?.object).map((coupon) => ({
      ...coupon,
      dates: [coupon.useStartTime, coupon.useEndTime].map(TimeTransformation_couponList).filter(Boolean).join('- '),
    }))
    if (!coupons.value.length) return
    // The list opens by itself only after today's start-up picture.
    if (!passedToday(START) || passedToday(COUPONS) || !page.shown) return
    start.isShown.value = false
    isListShown.value = true
  }

  const page = usePage()
  atEachShow(load)
  watch(lostSessions, load)
  // One pop-up at a time.
  watch(start.isShown, (isStartShown) => isStartShown && (isListShown.value = false))

  function tapTab() {
    if (!start.isShown.value) isListShown.value = true
  }

  function close() {
    markToday(COUPONS)
    isListShown.value = false
  }

  function use(index: number) {
    close()
    isUsed.value = true
    schemeHandler.gotoPage(couponGoodsPage(coupons.value[index]!))
  }

  return {
    coupons,
    isListShown,
    isTabShown: computed(() => coupons.value.length > 0 && !isUsed.value),
    amount: computed(() => String(coupons.value[0]?.discount ?? '')),
    tapTab,
    close,
    use,
  }
}

/** Members of these levels are taken to a campaign once a day; `until` is in seconds. */
const jumps: { level: string; until: number; page: string; delay?: number }[] = [
  { level: '91', until: 1717343999, page: '/pages/newdouble11/newdouble11?pageId=113689' },
  { level: '55', until: 1719849599, page: '/pages/tabBar/shoppingCardZone' },
  { level: '66', until: 1732982357, page: '/pages/newdouble11/newdouble11?pageId=113818' },
  { level: '77', until: 1732982357, page: '/pages/newdouble11/newdouble11?pageId=113819' },
  { level: '50', until: Infinity, page: '/pages/newdouble11/newdouble11?pageId=113697', delay: 3000 },
]

export function useLevelJumps() {
  const { after } = usePageTimer()

  function attempt(delay: number) {
    const jump = jumps.find(({ level }) => level === localStore.get_buyLevel())
    if (
      !jump ||
      delay < (jump.delay ?? 5000) ||
      serverNow() / 1000 >= jump.until ||
      passedToday(`buyLevel${jump.level}`)
    )
      return
    markToday(`buyLevel${jump.level}`)
    schemeHandler.gotoPage(jump.page)
  }

  // The member's level may still be loading when the page is shown.
  atEachShow(() => [3000, 5000, 7500].forEach((delay) => after(delay, () => attempt(delay))))
}

/** Sends the phone's push token to the server when the member record has another one. */
export function usePushAddress() {
  const field = settings.terminalType === 'IOS' ? 'iosPushToken' : 'androidPushToken'
  atEachShow(() => {
    const { pushCID } = systemStore.state
    const member = localStore.getLumo_orvell_userInfo()
    if (!pushCID || !member || !loginRequest.isLogin() || member.memberDataObject?.[field] === pushCID) return
    void loginRequest.saveMemberData({ memberId: member.id, [field]: pushCID })
  })
}
