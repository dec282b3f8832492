import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { readReturn } from '../orderRecords'

const PAGE_SIZE = 20

async function loadPage(pageNo: number, pageSize: number) {
  const { object } = await request.LumoRequest(
    'ORDERTK/orderReturn/v1/findReturnListForPrepare',
    { pageNo, pageSize, memberId: localStore.getMemberID() },
    { login: true },
  )
  const total = object?.totalCount ?? 0
  return { rows: listOf(object?.result).map(readReturn), isLast: pageNo * pageSize >= total, total }
}

/** The member's after-sales applications, newest first. */
export const useRefundList = () => usePagedList({ loadPage, pageSize: PAGE_SIZE })
