/*
 * Lists the member's own reviews with their moderation result, and decides which can still be
 * changed. `load` fetches the list and the server's time side by side, and a failure to get the
 * time doesn't fail the list. A review saved after its editor was left makes the list reload.
 */
import { ref } from 'vue'
import { showEdit } from '@/common/campaigns/campaignDates'
import { readReviews } from '@/common/goods/reviewRecords'
import { onLateSave } from '@/common/page/lateSave'
import { usePagedList } from '@/common/page/pagedList'
import { ignoreFailure, request } from '@/common/server/request'
import { findServerTime } from '@/common/server/serverTime'
import { isSame } from '@/common/values/sentValues'
import type { OwnReview } from './calls'

const PAGE_SIZE = 20

export type Check = 'pending' | 'passed' | 'blocked'

/** The result of the shop's moderation of a review. */
export function checkOf({ isView, textSuggestion, imgSuggestion }: OwnReview): Check {
  const suggestions = [textSuggestion, imgSuggestion]
  // Being visible outweighs the suggestions, so `isView` 1 with a blocked text is still passed.
  // Otherwise both must pass: "pass" with "block" is blocked, and "pass" with nothing yet is
  // pending.
  if (isSame(isView, 1) || suggestions.every((suggestion) => suggestion === 'pass')) return 'passed'
  return suggestions.includes('block') ? 'blocked' : 'pending'
}

export function useOwnReviews() {
  /** All, or those with pictures. */
  const tab = ref(0)
  // Milliseconds or not, 0 means unknown and makes `isChangeable` false.
  const serverTime = ref(0)

  const list = usePagedList<OwnReview>({
    pageSize: PAGE_SIZE,
    async loadPage(pageNo, pageSize) {
      const fields = { pageSize, pageNo, hasImage: tab.value === 1 }
      const { object } = await request.LumoRequest('ORDERTK/comments/v1/findDoneComments', fields, { login: true })
      return { rows: readReviews(object?.result), total: object?.totalCount }
    },
  })

  async function readTime() {
    try {
      serverTime.value = await findServerTime()
    } catch (error) {
      // Without the server time no review can be edited until the next show.
      ignoreFailure(error)
    }
  }

  const load = () => Promise.all([readTime(), list.reloadAsLong()])

  function select(next: number) {
    // Must come before the load, which reads the tab to set `hasImage`.
    tab.value = next
    return list.loadFirst()
  }

  /** Judged by the server's clock; false until that is known. */
  const isChangeable = ({ createdAt }: OwnReview) => serverTime.value > 0 && showEdit(serverTime.value, createdAt)

  onLateSave(list.reloadAsLong)

  return { tab, list, load, select, isChangeable }
}
