/*
 * Provides the raffle's two paged lists: the winners of past issues and the member's own entries,
 * with the claim of a prize. Both rest on `useRaffleList`, which adds the pop-up for refused
 * loads, the check for guests and the filter for records without a product. The lists differ in
 * their request and in where a row keeps its product. The own entries also depend on the chosen
 * tab, which each page request reads when it is sent.
 */
import { ref, watch } from 'vue'
import { usePrizeClaim } from '@/common/campaigns/prizeClaim'
import { useMembersOnly } from '@/common/page/membersOnly'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import type { Query } from '@/host'
import type { RaffleJoinRecord, RaffleProduct } from './calls'
import { askToLogIn } from './guests'
import { raffleFields } from './raffle'
import { useRafflePopup } from './useRafflePopup'

type ListReply<Row> = { object: { data?: { list: Row[] | null } | null } | null }

/** Fewer cards leave nothing to scroll, so the bottom of the page would never ask for more. */
const SCREENFUL = 4

/**
 * A list of the raffle that loads again at each show, without records that have lost their product. Its service names no
 * total: an empty page is the end.
 */
function useRaffleList<Row>(
  activityId: string,
  findPage: (page: number) => Promise<ListReply<Row>>,
  productOf: (row: Row) => RaffleProduct | undefined,
) {
  const popup = useRafflePopup(activityId)
  const list = usePagedList({
    async loadPage(page) {
      const { object } = await findPage(page).catch(popup.failLoad)
      return { rows: listOf(object?.data?.list).filter(productOf) }
    },
  })
  // Two rows on page 1 make the list ask for page 2 at once. An empty page adds no rows, so the
  // chain ends there; from four rows on, scrolling takes over.
  watch(list.rows, ({ length }) => length > 0 && length < SCREENFUL && list.loadAhead())

  const isGuest = useMembersOnly(list.reloadAsLong, askToLogIn)
  // For guests, a refresh resolves without sending a request.
  const refresh = async () => (isGuest.value ? undefined : list.reloadAsLong())
  return { list, isGuest, popup, refresh }
}

export const useWinners = (activityId: string) =>
  useRaffleList(
    activityId,
    (page) =>
      request.LumoRequest_activity_php(
        'RODUvo/yx/api/LotteryDraw/history',
        { ...raffleFields(activityId), page },
        { login: true },
      ),
    (issue) => issue.sku_info,
  )

export function useOwnEntries({ activityId = '', type }: Query) {
  // Just the text "1" opens the second tab; another value or none opens the first.
  const tab = ref<0 | 1>(type === '1' ? 1 : 0)
  const entries = useRaffleList(
    activityId,
    (page) =>
      request.LumoRequest_activity_php(
        'RODUvo/yx/api/LotteryDraw/joinList',
        { ...raffleFields(activityId), page, state: tab.value },
        { login: true },
      ),
    (entry) => entry.activity_cinfo?.sku_info,
  )

  function chooseTab(chosen: 0 | 1) {
    // The tab must change before the load, because `loadPage` reads it for the `state` field. In
    // the other order, the old tab's records would be requested.
    tab.value = chosen
    // A guest may switch tabs, but nothing is loaded.
    if (!entries.isGuest.value) void entries.list.loadFirst()
  }

  const claim = usePrizeClaim(async ({ id, orv_order_no }: RaffleJoinRecord) => {
    // A prize that was claimed before carries its order number, so the member returns to that
    // order without a second `exchange`.
    if (orv_order_no) return { orvOrderNo: orv_order_no }
    const { object } = await request.LumoRequest_activity_php(
      'RODUvo/yx/api/LotteryDraw/exchange',
      { ...raffleFields(activityId), id },
      { login: true, loading: true },
    )
    // Undefined if the reply has no data; `usePrizeClaim` has to deal with that.
    return object?.data?.info
  })

  return { ...entries, tab, chooseTab, claim }
}
