/*
 * Lists the member's orders by tab and decides whether to prompt for a review. Both go through
 * `findOrders`: the list page by page, the prompt with just the first page of orders to review.
 * The tab is shared state that `loadPage` reads when it starts.
 */
import { ref } from 'vue'
import { onLateSave } from '@/common/page/lateSave'
import { usePagedList } from '@/common/page/pagedList'
import { readEach } from '@/common/server/readEach'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { markToday, passedToday } from '@/common/storage/onceADay'
import { howManyDaysFromToday } from '@/common/values/dates'
import type { Query } from '@/host'
import { readOrder, type PlacedOrder } from '../orderRecords'
import { isReviewable } from './orderRules'

const PAGE_SIZE = 20
/**
 * On this tab `loadPage` also filters the rows, and the review prompt asks for the same status.
 */
export const TO_REVIEW = 4
/** Only orders younger than this many days trigger the review prompt. */
const RECENT_DAYS = 31

async function findOrders(orderStatus: number, pageNo: number, pageSize: number) {
  const fields = {
    orderStatus,
    timeType: 0,
    pageSize,
    pageNo,
    MemberId: localStore.getMemberID(),
    isImport: 1,
  } as const
  const { object } = await request.LumoRequest('ORDERTK/order/v1/findOrderListV2', fields, { login: true })
  return object
}

export function useOrders({ orderStatus }: Query) {
  // The query carries text: "3" becomes 3, while a missing or non-numeric value becomes 0.
  const tab = ref(Number(orderStatus) || 0)
  const emptyText = ref('')

  const list = usePagedList<PlacedOrder>({
    pageSize: PAGE_SIZE,
    idOf: ({ orderNo }) => orderNo,
    fallbackText: '订单信息加载失败,请稍后再试！',
    async loadPage(page, pageSize) {
      // Remembered before the request, because the member may change the tab meanwhile. The rows
      // are filtered for the tab they were requested for, and a late answer doesn't overwrite the
      // new tab's text.
      const wanted = tab.value
      const found = await findOrders(wanted, page, pageSize)
      const orders = readEach(found?.result, readOrder)
      // A page may hold fewer than 20 rows after this, while `total` remains the server's count.
      const rows = orders.filter((order) => wanted !== TO_REVIEW || isReviewable(order, serverNow()))
      const hasNone = wanted === TO_REVIEW && !found?.result
      if (wanted === tab.value) emptyText.value = hasNone ? '您暂无可评价的订单哦~~' : '该类型订单暂无数据~~'
      return { rows, total: found?.totalCount }
    },
  })

  function select(next: number) {
    // Must come before `loadFirst`, which would otherwise request the old tab.
    tab.value = next
    return list.loadFirst()
  }

  onLateSave(list.reloadAsLong)

  return { tab, select, list, emptyText }
}

/** Prompts for a review once a day if the member has a recent order to review. */
export function useReviewHint() {
  const isOpen = ref(false)

  async function decide() {
    try {
      const [newest] = readEach((await findOrders(TO_REVIEW, 1, PAGE_SIZE))?.result, readOrder)
      // Only the first order is judged: at 30 days it still prompts, at 31 no longer.
      if (!newest || howManyDaysFromToday(newest.createdAt, serverNow()) >= RECENT_DAYS) return
    } catch (error) {
      // The prompt is optional.
      ignoreFailure(error)
      // The day isn't marked, so a later call can still prompt.
      return
    }
    if (passedToday('showOrder')) return
    isOpen.value = true
    markToday('showOrder')
  }

  return { isOpen, decide }
}
