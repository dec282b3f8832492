/*
 * Feeds the raffle's overview page with the current and the next item, a countdown, a headline and
 * what is shared. Each load stores the share picture, which the invitation to friends reads later,
 * and asks in the background whether the member has won. The countdown loads the overview again
 * when the current item opens or is drawn. A refused load ends in the same pop-up state that
 * announces a win.
 */
import { computed } from 'vue'
import { HOME_PAGE } from '@/common/links/pageAddresses'
import { useCountdown } from '@/common/page/countdown'
import { useLoading } from '@/common/page/loading'
import { ignoreFailure, request } from '@/common/server/request'
import { share_url } from '@/common/share/share_url'
import { localStore } from '@/common/storage/localStore'
import { parseJson } from '@/common/values/parseJson'
import { onShareAppMessage, writeQuery } from '@/host'
import type { RaffleProduct } from './calls'
import { raffleLinks } from './links'
import { findOverview } from './overview'
import { POPUP } from './popups'
import { isOpen, nextChange, prizeOf, raffleFields, SHARE_PICTURE, SHARE_TEXT } from './raffle'
import { useRafflePopup } from './useRafflePopup'

/**
 * The product arrives as JSON text here, unlike in the overview. Without an item or a product the
 * result is falsy, and no win is announced.
 */
async function findWin(activityId: string) {
  const { object } = await request.LumoRequest_activity_php(
    'RODUvo/yx/api/LotteryDraw/isLottery',
    raffleFields(activityId),
    { login: true },
  )
  const item = object?.data?.info?.activity_cinfo
  const product = parseJson<RaffleProduct>(item?.sku_info)
  return item && product && { issue: item.issue_number, picture: prizeOf(product).picture }
}

export function useRaffleHome(activityId: string) {
  const popup = useRafflePopup(activityId, { onClickGoToOrder: raffleLinks(activityId).wins })
  let hasShownWin = false

  // With A running and B and C upcoming, A is current and B next. With none running, B is current
  // and C next. Further running items are left out.
  async function find() {
    const { running, upcoming, share } = await findOverview(activityId).catch(popup.failLoad)
    // Between two issues the first upcoming item counts down to its opening.
    const [current, next] = [...running.slice(0, 1), ...upcoming]
    return { current, next, share }
  }

  async function announceWin() {
    // Spares later loads the request once a win was shown. Without a win, each load asks again.
    if (hasShownWin) return
    const win = await findWin(activityId).catch(ignoreFailure)
    // Two loads may wait for their answers at the same time. The second check keeps the later one
    // from showing the pop-up again.
    if (!win || hasShownWin) return
    hasShownWin = true
    popup.show(POPUP.won, win.issue, win.picture)
  }

  const raffle = useLoading(find, {
    onLoaded({ share }) {
      if (share) localStore.set_zeroActivity_shareImage(share.share_image)
      // Not awaited: the overview appears without waiting for the win, and a failure there doesn't
      // fail the load.
      void announceWin()
    },
  })

  const current = computed(() => raffle.data.value?.current)
  const { left } = useCountdown(() => current.value && nextChange(current.value), { onEnd: raffle.load })
  // The issue comes first, as in "第14期" + "宝贝即将开始抽奖". Without a current item there is no headline.
  const headline = computed(
    () => current.value && current.value.issue + (isOpen(current.value) ? '宝贝正在火热抽奖中' : '宝贝即将开始抽奖'),
  )

  onShareAppMessage(() => {
    const share = raffle.data.value?.share
    // Before the first load, or when the server sends no share texts, the fixed ones lead to the
    // home page instead of the raffle.
    if (!share) {
      return {
        title: SHARE_TEXT,
        summary: '免费抽蔻驰小方包',
        imageUrl: SHARE_PICTURE,
        path: HOME_PAGE,
      }
    }
    const path = share_url.get_MP_WEIXIN_path(writeQuery({ activityId }))
    return { title: share.share_title, summary: share.share_sub_title, imageUrl: share.share_image, path }
  })

  return { raffle, headline, timeLeft: left, popup }
}
