/*
 * Pages through the public reviews of one product, filtered by the chosen tab. `select` sets the
 * tab before it loads the first page, because `loadPage` reads the tab to build its request. Each
 * first page also refreshes the numbers on the tabs.
 */
import { ref } from 'vue'
import { readReviews, type Review } from '@/common/goods/reviewRecords'
import { NotFoundError } from '@/common/page/loadState'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { amountOf } from '@/common/values/sentValues'

const PAGE_SIZE = 20
const WITH_PICTURES = 4

/** All reviews of a product. */
export function useGoodsReviews(productCode = '') {
  /** All, best, good, bad, with pictures. */
  const tab = ref(0)
  /** Reviews in each tab; none before the first reply. */
  const counts = ref([0, 0, 0, 0, 0])

  const list = usePagedList<Review>({
    pageSize: PAGE_SIZE,
    isPublic: true,
    async loadPage(pageNo, pageSize) {
      if (!productCode) throw new NotFoundError('缺少必要参数')
      // Kept for the whole call, so that the total belongs to the tab that was asked for even if
      // another is chosen meanwhile.
      const wanted = tab.value
      const { object } = await request.LumoRequest('ORDERTK/comments/v1/findByProductCode', {
        productCode,
        pageSize,
        pageNo,
        hasImage: wanted === WITH_PICTURES,
        level: wanted && wanted !== WITH_PICTURES ? wanted : undefined,
      })
      if (!object?.result) return { rows: [] }
      const [best = 0, good = 0, bad = 0] = [object.best, object.good, object.bad].map(amountOf)
      // In the order of the tabs: 3 best, 1 good, 0 bad and 2 with pictures give [4, 3, 1, 0, 2],
      // and the tab at index 2 then has a total of 1.
      const found = [best + good + bad, best, good, bad, amountOf(object.hasImageCount)]
      if (pageNo === 1) counts.value = found
      return { rows: readReviews(object.result), total: found[wanted] }
    },
  })

  function select(next: number) {
    tab.value = next
    return list.loadFirst()
  }

  return { tab, counts, list, select }
}
