/*
 * Keeps the member's paged bargains of one activity, with the actions on a row and the activity's
 * rule. Loading passes the guest gate first, then gets a first page or a reload, then looks ahead.
 * Pulling down reloads the rows already shown, whereas the other path loads once and goes on from
 * there. The rule text is fetched separately, when somebody first asks for it.
 */
import { ref, watch } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { usePagedList } from '@/common/page/pagedList'
import { request, toastFailure } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { onPullDownRefresh } from '@/host'
import { buyBargain, detailAddress, findActivity } from './bargains'
import type { MyBargain } from './calls'
import { useGuestGate } from './guests'
import { showLoadFailure } from './loadFailures'
import { useBargainAction } from './useBargainAction'

/** The member's bargains of one activity. */
export function useMyBargains(alias: string) {
  // Undefined means not fetched yet; '' means fetched, but the activity has no rule.
  const rule = ref<string>()
  const isRuleOpen = ref(false)
  const { isOnTop } = usePagePresence()
  const { isGuest, admit } = useGuestGate()

  const bargains = usePagedList({
    async loadPage(page) {
      const { data } = await request.LumoRequest('RODUvo/yx/api/kanjia/my', { alias, page }, { login: true })
      return { rows: listOf(data) }
    },
    fallbackText: '加载失败...',
  })
  watch(
    bargains.status,
    (status) => status === 'failed' && isOnTop() && showLoadFailure(bargains.problem.value, bargains.loadFirst),
  )

  // The caller chooses how the rows begin; the wait keeps the look ahead from running before them.
  async function load(firstPage: () => unknown) {
    if (!admit()) return
    await firstPage()
    // After the first page too: only an empty page tells that a short list is complete.
    await bargains.loadAhead()
  }
  const refresh = () => load(bargains.reloadAsLong)
  // A return keeps the rows and appends the next page.
  const { act, busyButton } = useBargainAction(() => load(bargains.loadOnce), refresh)
  onPullDownRefresh(refresh)

  // Uses the alias stored in the row rather than the page's own, and turns an empty tag into
  // undefined.
  const openDetail = ({ act_alias, id, tag, product_code }: MyBargain) =>
    schemeHandler.gotoPage(detailAddress({ alias: act_alias, id: String(id), tag: tag || undefined, product_code }))

  // The id is passed as text both times, so `busyId` has to be compared with `String(id)`, not
  // with the number.
  const buy = ({ id }: MyBargain) => act({ button: String(id), send: () => buyBargain(String(id)) })

  const openRule = oneAttempt(async () => {
    try {
      // The request is made only while the rule is undefined. Storing '' for an absent rule keeps
      // the next tap from asking again.
      rule.value ??= (await findActivity(alias)).conf_data.rule ?? ''
      // The member may have opened another page during the wait; then the text is kept but the box
      // stays closed.
      isRuleOpen.value = isOnTop()
    } catch (error) {
      toastFailure(error)
    }
  })

  return { bargains, rule, isRuleOpen, isGuest, busyId: busyButton, openDetail, buy, openRule }
}
