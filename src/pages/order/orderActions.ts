/*
 * Opens the pages that belong to an order and sends reminders and receipts for it. The links only
 * build a query and navigate. The two use functions return actions wrapped in oneAttempt, which
 * take the order when they are called and leave the wording or the follow-up to the page.
 */
import { oneAttempt, type AttemptSteps } from '@/common/base/oneAttempt'
import { schemeHandler } from '@/common/links/schemeHandler'
import { toastActionFailure } from '@/common/order/placedOrder'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { writeQuery } from '@/host'
import type { OrderItem, PlacedOrder } from './orderRecords'

/** Order actions shared by the list and the detail page. */

const open = (page: string, query: Record<string, string>) =>
  schemeHandler.gotoPage(`/pages/${page}?${writeQuery(query)}`)

/** The query that attributes a product visit to the order detail page. */
export const fromOrderDetail = { ot: '订单详情页', on: '订单详情页' }

/**
 * The detail page gets the order's id as oid, whereas tracing goes by orderNo and a return needs
 * both.
 */
export const openOrder = ({ id }: PlacedOrder) => open('order/detailOrder', { oid: id })
export const openTrace = ({ orderNo }: PlacedOrder) =>
  open('order/logisticsInformationPages', { isLogin: '1', orderNo })
export const openReturn = ({ orderNo, id }: PlacedOrder) => open('order/refundPages', { orderNo, orderId: id })
/**
 * The whole line travels as JSON inside the query, so the review page gets it without a lookup.
 */
export const openReview = (line: OrderItem) =>
  open('comment/commentsEdit', { isEdit: 'false', data: JSON.stringify(line) })

/**
 * Reads the member ID when an action runs, not when the module loads.
 */
const ofMember = ({ orderNo }: Pick<PlacedOrder, 'orderNo'>) => ({ orderNo, memberId: localStore.getMemberID() })

export const useReminder = (successText: (message: string) => string) =>
  oneAttempt(async (_, order: PlacedOrder) => {
    try {
      const options = { login: true, loading: true }
      const { message = '' } = await request.LumoRequest('ORDERTK/order/v1/remindOrder', ofMember(order), options)
      // The text is built from the server's message, or from '' if there is none.
      showPrompt.LUMOshowToast(successText(message))
    } catch (error) {
      toastFailure(error, '请求失败')
    }
  })

export const useReceipt = (
  question: Parameters<typeof showPrompt.confirm>[0],
  onReceived: (steps: AttemptSteps) => unknown,
) =>
  oneAttempt(async (steps, order: PlacedOrder) => {
    // Declining sends nothing and skips onReceived.
    if (!(await showPrompt.confirm(question))) return
    try {
      const options = { login: true, loading: true }
      await request.LumoRequest('ORDERTK/order/v1/orderDelivery', ofMember(order), options)
    } catch (error) {
      // Returning here keeps onReceived for receipts that the server accepted.
      return toastActionFailure('确认收货失败', error)
    }
    // This stands outside the try, so an error in the page's follow-up isn't reported as a failed
    // receipt. Returning its result keeps the attempt running until a returned promise settles.
    return onReceived(steps)
  })
