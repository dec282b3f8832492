/*
 * Fetches the member's trial applications page by page, and tells from them whether an application
 * has a review that counts. Both need a logged-in member.
 */
import { findPages } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { getMyTrialState } from './trial'

const ALL = 0
export const PAGE_SIZE = 10
const WITH_REVIEW = ['SAU', 'F', 'FNP']

export async function findApplications(applyStatus: number, pageNum: number) {
  const { cbls, totalsNum } = await request.LumoRequest(
    'GROWGRASS/recommend/trial/v1/findMyTrial',
    { applyStatus, pageNum, pageSize: PAGE_SIZE, memberId: localStore.getMemberID() },
    { login: true, onlyCodeZero: true },
  )
  return { rows: getMyTrialState(listOf(cbls)), total: totalsNum }
}

/** Whether one of the member's applications has a review that was not refused. */
export async function hasReview(applicationId: string) {
  // Asks for all statuses, as the application may be in any of them. The `return` inside the loop
  // ends the paging at the first match.
  for await (const rows of findPages((page) => findApplications(ALL, page))) {
    const application = rows.find(({ id }) => id === applicationId)
    // An application with a refused review ('SNAU') gives false, like one without a review.
    if (application) return WITH_REVIEW.includes(application.trialStatus ?? '')
  }
  return false
}
