import { request } from '@/common/server/request'
import { findServerTime } from '@/common/server/serverTime'
import { listOf } from '@/common/values/listOf'
import { getState } from './trial'

/** The server's time for a page's countdowns: as of its query, or else as the server said once. It goes on from there. */
export function useServerTime(given?: string) {
  let start = Math.max(0, Math.trunc(Number(given)) || 0)
  let startedAt = Date.now()
  /** 0 until it is known. */
  const known = () => start && start + Date.now() - startedAt

  async function find() {
    if (!start) {
      start = await findServerTime()
      startedAt = Date.now()
    }
    return known()
  }

  return { known, find }
}

export async function findTrials(trialId: string, pageNum: number, pageSize: number, now: number) {
  const path = 'GROWGRASS/recommend/trial/v1/findListByParamsWap'
  const { cbls, totalsNum } = await request.LumoRequest(path, { trialId, pageNum, pageSize }, { onlyCodeZero: true })
  return { rows: listOf(cbls).map((item) => getState(item, now)), total: totalsNum }
}

export async function findTrialInfo(itemId: string, memberId: string) {
  const fields = { itemId, memberId: memberId || undefined }
  const path = 'GROWGRASS/recommend/trial/v1/findTrialInfo'
  return (await request.LumoRequest(path, fields, { onlyCodeZero: true })).object
}
