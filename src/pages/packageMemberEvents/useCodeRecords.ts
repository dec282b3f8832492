/*
 * Pages through one kind of the employee's codes with findRecords and keeps the total beside the
 * list. leaveIfRefused sees each failure and rethrows it.
 */
import { ref } from 'vue'
import { usePagedList } from '@/common/page/pagedList'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { findRecords, leaveIfRefused, PAGE_SIZE } from './staffCodes'

/** The codes that the employee made or redeemed, newest first. */
export function useCodeRecords(kind: 'made' | 'redeemed') {
  const { isOnTop } = usePagePresence()
  const total = ref(0)

  const list = usePagedList({
    pageSize: PAGE_SIZE,
    async loadPage(page, size) {
      const found = await findRecords(kind, page, size).catch((error) => leaveIfRefused(error, isOnTop))
      // Later pages leave the total alone, so it stays steady while scrolling.
      if (page === 1) total.value = found.total
      return found
    },
    idOf: (record) => record.redeem_code,
  })

  return { list, total }
}
