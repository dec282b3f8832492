import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { getMyTrialState } from './trial'

const ALL = 0
const RECENT = 50
const WITH_REVIEW = ['SAU', 'F', 'FNP']

export async function findApplications(applyStatus: number, pageNum: number, pageSize: number) {
  const { cbls, totalsNum } = await request.LumoRequest(
    'GROWGRASS/recommend/trial/v1/findMyTrial',
    { applyStatus, pageNum, pageSize, memberId: localStore.getMemberID() },
    { login: true, onlyCodeZero: true },
  )
  return { rows: getMyTrialState(listOf(cbls)), isLast: pageNum * pageSize >= Number(totalsNum) }
}

/** Whether one of the member's recent applications has a review that was not refused. */
export async function hasReview(applicationId: string) {
  const { rows } = await findApplications(ALL, 1, RECENT)
  return rows.some(({ id, trialStatus = '' }) => id === applicationId && WITH_REVIEW.includes(trialStatus))
}
