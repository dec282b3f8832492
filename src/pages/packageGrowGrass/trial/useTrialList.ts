/*
 * Pages through an activity's items, ten at a time. A missing `pageId` is reported from
 * `loadPage`, before the server time or any item is requested, so it surfaces as a failed load.
 */
import { NotFoundError } from '@/common/page/loadState'
import { usePagedList } from '@/common/page/pagedList'
import type { Query } from '@/host'
import { findTrials, useServerTime } from './trialItems'

/** All items of an activity. */
export function useTrialList(query: Query) {
  const serverTime = useServerTime(query.serverTime)

  async function loadPage(page: number, pageSize: number) {
    if (!query.pageId) throw new NotFoundError('缺少必要参数')
    return findTrials(query.pageId, page, pageSize, await serverTime.find())
  }

  return usePagedList({ loadPage, pageSize: 10, isPublic: true })
}
