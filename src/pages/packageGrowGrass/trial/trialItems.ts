import { listOf } from '@/common/base/listOf'
import { request } from '@/common/server/request'
import { findServerTime } from '@/common/server/serverTime'
import { getState } from './trial'

/** The moment that a page's countdowns count from: the one in its query, or else the server's time, requested once. */
export function useServerTime(given?: string) {
  let time = Math.max(0, Math.trunc(Number(given)) || 0)
  return {
    /** 0 until it is known. */
    known: () => time,
    async find() {
      time ||= await findServerTime()
      return time
    },
  }
}

export async function findTrials(trialId: string, pageNum: number, pageSize: number, now: number) {
  const path = 'GROWGRASS/recommend/trial/v1/findListByParamsWap'
  const { cbls, totalsNum } = await request.LumoRequest(path, { trialId, pageNum, pageSize }, { onlyCodeZero: true })
  return { rows: listOf(cbls).map((item) => getState(item, now)), isLast: pageNum * pageSize >= Number(totalsNum) }
}

export async function findTrialInfo(itemId: string, memberId: string) {
  const fields = { itemId, memberId: memberId || undefined }
  const path = 'GROWGRASS/recommend/trial/v1/findTrialInfo'
  return (await request.LumoRequest(path, fields, { onlyCodeZero: true })).object
}
