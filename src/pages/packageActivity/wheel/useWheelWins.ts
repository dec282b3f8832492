/*
 * Lists the member's wins page by page and turns a guest towards the login. `load` first lets the
 * list load, then asks a guest; the list and the login question share no state but the session.
 */
import { schemeHandler } from '@/common/links/schemeHandler'
import { askToLogInForCampaign } from '@/common/member/askToLogIn'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { usePagePresence } from '@/common/waiting/pagePresence'

async function findWins(pageNum: number, pageSize: number) {
  const fields = { memberId: localStore.getMemberID(), pageNum, pageSize, isLuck: 'Y' } as const
  const { object } = await request.LumoRequest('LOTTERY/lottery/v1/serial', fields, { login: true })
  // An answer without an object becomes an empty page with an unknown total.
  return { rows: listOf(object?.rows), total: object?.total }
}

/** The member's wins on the wheel. A guest is asked once to log in, and goes back on declining. */
export function useWheelWins() {
  const { isOnTop } = usePagePresence()
  const wins = usePagedList({ pageSize: 20, loadPage: findWins })
  let wasAsked = false

  async function load() {
    await wins.loadOnce()
    if (isLogin() || wasAsked) return
    // Set before the dialog is awaited, so a second `load` meanwhile opens no second one.
    wasAsked = true
    // The guest may have left while the dialog was open; going back then would close some other
    // page.
    if (!(await askToLogInForCampaign()) && isOnTop()) schemeHandler.navigateBack()
  }

  return { wins, load }
}
