/*
 * Chooses and loads the offer below the wheel, and announces it in a pop-up at most once a day.
 * Members without orders get a coupon with matching goods, others the flash sale, and guests
 * nothing. The pop-up ref is shared with the wheel, so a tip gives way to whatever is open there.
 */
import { watch, type Ref } from 'vue'
import { findFlashItems, findFlashTopic } from '@/common/campaigns/flashSale'
import { isOutdated, readSession, selectSession } from '@/common/campaigns/flashSessions'
import { takeCoupons } from '@/common/coupons/claimCoupon'
import { findBatches } from '@/common/coupons/findBatches'
import { searchGoods } from '@/common/goods/searchGoods'
import { useCountdown } from '@/common/page/countdown'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { isLogin } from '@/common/server/session'
import { localStore, serverNow } from '@/common/storage/localStore'
import { markToday, passedToday } from '@/common/storage/onceADay'
import { systemInfo } from '@/common/tracking/systemInfo'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { WheelPopup } from './popups'

export const FLASH_TOPIC = '4201'
const BATCH = '64703608'
const TIP_KEY = 'KEY-StartBounced'
const TIP_EVENTS = { newCustomer: 'cjxrtck_newShow', flashSale: 'cjxrtck_msShow' }
const SEARCH = { currentPage: 1, pageSize: 42, sortViewType: false, isHaveGoods: true, sortType: 10 }

const hasOrdered = () => localStore.get_orderCount() > 0

/**
 * Coupon and goods are fetched together, and if either list is empty there is no block.
 */
async function findCouponBlock() {
  const [coupons, { goods }] = await Promise.all([
    findBatches(BATCH),
    searchGoods({ ...SEARCH, salesPriceMin: 60, salesPriceMax: 90, isActivityType: 'Y' }),
  ])
  return coupons.length && goods.length ? { kind: 'newCustomer' as const, coupons, goods } : undefined
}

/**
 * Sessions are judged by the server's time, not the phone's. `next` is the first session still to
 * come, which the countdown runs towards.
 */
async function findFlashBlock() {
  const sessions = (await findFlashTopic(FLASH_TOPIC)).flashList.map((hours) => readSession(hours, serverNow()))
  const session = selectSession(sessions)
  if (!session) return
  const { itemList: items } = await findFlashItems(session.id, { memberId: localStore.getMemberID() })
  const next = sessions.find(({ phase }) => phase === 'coming')
  return items.length ? { kind: 'flashSale' as const, session, items, next } : undefined
}

/** Below the wheel: a coupon for a member without orders, else the flash sale. A failure only hides the block. */
export function useSideBlock(popup: Ref<WheelPopup | undefined>, isSpinning: () => boolean) {
  const block = useLoading(
    async () => (isLogin() ? (hasOrdered() ? findFlashBlock() : findCouponBlock()) : undefined),
    { onLoaded: (found) => found && showDailyTip(found.kind) },
  )
  // Narrows the block to the flash sale; for a coupon block the countdown and the watcher below
  // get undefined and stay idle.
  const flash = () => (block.data.value?.kind === 'flashSale' ? block.data.value : undefined)
  useCountdown(() => flash()?.next?.startsAt)
  // Only the change to outdated reloads, so the fresh block, whose sessions are current again,
  // doesn't start another round.
  watch(
    () => [flash()?.session, flash()?.next].some((session) => session && isOutdated(session)),
    (hasChanged) => hasChanged && void block.load(),
  )

  function showDailyTip(kind: keyof typeof TIP_EVENTS) {
    // Leaving before `markToday` keeps the day's tip: if a spin is running now, a later load can
    // still show it.
    if (passedToday(TIP_KEY) || popup.value || isSpinning()) return
    markToday(TIP_KEY)
    popup.value = { kind }
    void systemInfo.esInsert(undefined, TIP_EVENTS[kind])
  }

  // The order count is read again at the tap, since the member may have ordered after the block
  // was loaded.
  const claimCoupon = oneAttempt(() =>
    hasOrdered() ? showPrompt.LUMOshowToast('老用户不能领取') : takeCoupons([BATCH], { login: true }),
  )

  return { block: block.data, load: block.load, claimCoupon }
}
