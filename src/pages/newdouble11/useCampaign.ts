/*
 * Loads a campaign and decides when its parts are drawn. Until the first screen has been shown,
 * `useCampaign` passes on only the first views, afterwards the others follow in gradual rows. Its
 * `isWhole` is the signal on which `useWorkAhead` starts loading further down. `useLoginNotice` is
 * independent of both and concerns a single campaign.
 */
import { computed, watch, type Ref } from 'vue'
import { findCampaign } from '@/common/campaigns/campaignPage'
import { useGradualRows } from '@/common/document/gradualRows'
import { workAhead } from '@/common/document/nearWindow'
import { askToLogInWith } from '@/common/member/askToLogIn'
import { loginRequest } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { idle, isFirstScreenShown, onShow, usePage, usePageTimer, type Query } from '@/host'
import { inkOf, readBlocks, viewsOf } from './campaign'
import type { Campaign } from './entries'

/** These fill a screen. The rest waits until that has been drawn. */
const FIRST_BLOCKS = 8
const PAGE_WITH_LOGIN_NOTICE = '112789'
const NOTICE_DELAY = 5000

export function useCampaign({ pageId = '', cache }: Query) {
  const campaign = useLoading(async (): Promise<Campaign> => {
    const { page, styles } = await findCampaign(pageId, cache)
    return { id: pageId, page, styles, blocks: readBlocks(page) }
  })
  const allViews = computed(() => (campaign.data.value ? viewsOf(campaign.data.value) : []))
  const views = useGradualRows(
    computed(() => (isFirstScreenShown.value ? allViews.value : allViews.value.slice(0, FIRST_BLOCKS))),
  )
  const ink = computed(() => campaign.data.value && inkOf(campaign.data.value))
  // Both lengths are 0 before the campaign arrives, and a campaign of five views already equals
  // its cut of eight, hence the first two conditions.
  const isWhole = computed(
    () => isFirstScreenShown.value && views.value.length > 0 && views.value.length === allViews.value.length,
  )
  return { campaign, views, ink, isWhole }
}

/** Once all blocks are drawn, sections and pictures further down load in idle time, unless the phone saves data. */
export function useWorkAhead(isWhole: Ref<boolean>) {
  const page = usePage()
  const { isOnTop } = usePagePresence()
  const savesData = (navigator as { connection?: { saveData?: boolean } }).connection?.saveData

  watch(isWhole, async () => {
    await idle()
    // The watcher also runs when the flag turns false, and a reload may change it during the wait,
    // so it is read again here.
    if (isWhole.value && page.scroller && !savesData) await workAhead(page.scroller, isOnTop)
  })
}

async function suggestLogin() {
  // Checked when the delay is over, so a login within those five seconds prevents the notice.
  if (loginRequest.isLogin()) return
  await askToLogInWith({ title: '通知', message: '您还未登录，登录可获取更多专享福利！', confirmText: '确定' })
}

export function useLoginNotice(pageId: string | undefined) {
  const { after } = usePageTimer()
  if (pageId === PAGE_WITH_LOGIN_NOTICE) onShow(() => after(NOTICE_DELAY, suggestLogin))
}
