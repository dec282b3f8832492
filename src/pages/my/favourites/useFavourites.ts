import { computed } from 'vue'
import { searchGoods } from '@/common/goods/searchGoods'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'

const MOST_SHOWN = 48

async function findGoods(codes: string[]) {
  if (!codes.length) return []
  return (await searchGoods({ pageSize: MOST_SHOWN, currentPage: 1, singleCodes: codes.join() })).goods
}

/** A product that the search no longer knows keeps its row, so that a page of such products does not end the list. */
async function loadPage(pageIndex: number, pageSize: number) {
  const { object } = await request.LumoRequest(
    'MEMBERTK/collect/v1/findByPage',
    { pageIndex, pageSize },
    { login: true },
  )
  const codes = listOf(object?.result).map(({ singleCode }) => singleCode)
  const goods = await findGoods(codes)
  return {
    rows: codes.map((code) => ({ code, goods: goods.find((one) => one.code === code) })),
    total: object?.totalCount,
    isLast: pageIndex * pageSize >= MOST_SHOWN,
  }
}

/** The member's favourite products, in the order of the favourites. */
export function useFavourites() {
  const list = usePagedList({ loadPage, idOf: ({ code }) => code, pageSize: 16 })
  return { list, goods: computed(() => list.rows.value.flatMap(({ goods }) => goods ?? [])) }
}
