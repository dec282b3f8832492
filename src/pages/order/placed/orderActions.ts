/*
 * Opens the pages that belong to a placed order, and runs two actions on it: reminding the shop to
 * ship and confirming receipt. Both actions are wrapped in `oneAttempt`, and after a failure they
 * wait for its `whileOpen` step before they reload. Receipt is also checked against the server's
 * record through `reaches`, because an answer can get lost after the server has acted; the
 * reminder has no such check.
 */
import { schemeHandler } from '@/common/links/schemeHandler'
import { toastActionFailure } from '@/common/order/placedOrder'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { failedWith, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt, type AttemptSteps } from '@/common/waiting/oneAttempt'
import { writeQuery } from '@/host'
import type { OrderItem, OrderStatus, PlacedOrder } from '../orderRecords'

/** Order actions shared by the list and the detail page. */

const open = (page: string, query: Record<string, string>) =>
  schemeHandler.gotoPage(`/pages/${page}?${writeQuery(query)}`)

/** The query that attributes a product visit to the order detail page. */
export const fromOrderDetail = { ot: '订单详情页', on: '订单详情页' }

export const openOrder = ({ id }: PlacedOrder) => open('order/detailOrder', { oid: id })
export const openTrace = ({ orderNo }: PlacedOrder) =>
  open('order/logisticsInformationPages', { isLogin: '1', orderNo })
export const openReturn = ({ orderNo, id }: PlacedOrder) => open('order/refundPages', { orderNo, orderId: id })
/**
 * The whole line travels as JSON in the query, and `isEdit` is a text because query values are
 * strings.
 */
export const openReview = (line: OrderItem) =>
  open('comment/commentsEdit', { isEdit: 'false', data: JSON.stringify(line) })

/**
 * The member is read from storage for each request, so a change of login takes effect without a
 * reload.
 */
const ofMember = ({ orderNo }: Pick<PlacedOrder, 'orderNo'>) => ({ orderNo, memberId: localStore.getMemberID() })

/** Waits for a request that brings the order to `state`. */
export const reaches = (state: OrderStatus, { orderNo }: PlacedOrder, sent: Promise<unknown>) =>
  ensureDone(sent, async () => {
    const { object } = await request.LumoRequest('ORDERTK/order/v1/findOrderDetail', { orderNo }, { login: true })
    // A reply without an order counts as not reached instead of throwing.
    return object?.orderStatus === state
  })

/**
 * The caller words the success toast from the server's message, which is empty when the reply has
 * none.
 */
export const useReminder = (reload: () => unknown, successText: (message: string) => string) =>
  oneAttempt(async ({ whileOpen }, order: PlacedOrder) => {
    try {
      const options = { login: true, loading: true }
      const { message = '' } = await request.LumoRequest('ORDERTK/order/v1/remindOrder', ofMember(order), options)
      showPrompt.LUMOshowToast(successText(message))
    } catch (error) {
      toastFailure(error, '请求失败')
      await whileOpen()
      // It may have been shipped since it was loaded.
      if (failedWith(error, 'refused')) await reload()
    }
  })

/**
 * `onReceived` runs only on success and defaults to the reload that also follows a failure. A
 * caller that passes its own must reload there if the page is to show the new state.
 */
export const useReceipt = (
  question: Parameters<typeof showPrompt.confirm>[0],
  reload: () => unknown,
  onReceived: (steps: AttemptSteps) => unknown = reload,
) =>
  oneAttempt(async (steps, order: PlacedOrder) => {
    // Declining ends the attempt without a request or a reload.
    if (!(await showPrompt.confirm(question))) return
    try {
      const options = { login: true, loading: true }
      // The promise is handed on without being awaited, so that `reaches` can deal with its
      // failure and look up the order's state.
      const sent = request.LumoRequest('ORDERTK/order/v1/orderDelivery', ofMember(order), options)
      await reaches('STATUS_FINISHED', order, sent)
    } catch (error) {
      toastActionFailure('确认收货失败', error)
      // Its state may have changed since it was loaded.
      await steps.whileOpen()
      // Any failure leads to a reload here, whereas the reminder reloads only after a refusal.
      // Returning keeps `onReceived` from running.
      return reload()
    }
    return onReceived(steps)
  })
