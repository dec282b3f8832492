/*
 * Pages through the member's after-sales applications, 20 at a time: `usePagedList` calls
 * `loadPage`, which returns the rows together with the server's total.
 */
import { usePagedList } from '@/common/page/pagedList'
import { readEach } from '@/common/server/readEach'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { readReturn } from '../orderRecords'

const PAGE_SIZE = 20

async function loadPage(pageNo: number, pageSize: number) {
  const { object } = await request.LumoRequest(
    'ORDERTK/orderReturn/v1/findReturnListForPrepare',
    { pageNo, pageSize, memberId: localStore.getMemberID() },
    { login: true },
  )
  // Without an `object`, both the rows to read and the total are undefined.
  return { rows: readEach(object?.result, readReturn), total: object?.totalCount }
}

/** The member's after-sales applications, newest first. */
export const useRefundList = () => usePagedList({ loadPage, pageSize: PAGE_SIZE })
