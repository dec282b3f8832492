import { watchSyncEffect } from 'vue'
import { orderHandOff } from '@/common/goods/goodsOrigin'
import { inPlace } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, toastFailure } from '@/common/server/request'
import { oneAttempt, type AttemptSteps } from '@/common/waiting/oneAttempt'
import { currentPage, host, onShow, writeQuery, type Query } from '@/host'
import { explain, inStock, type Gate } from './gates'
import type { OrderAmounts, OrderRecord } from './record'
import type { Order, OrderPage } from './useOrder'

/** The `object` of a creating call's reply: the order number, with or without what is left to pay. */
type Created = string | number | { orderNo?: string | null; paymentFee?: number | string | null } | null | undefined

interface Creation<Confirmed extends OrderRecord, Amounts extends OrderAmounts> {
  /** Run in order; the first stop ends the attempt. Every async step before the creation must be a gate. */
  gates: readonly Gate<Confirmed, Amounts>[]
  /** Sends the creating call at once, and does nothing else. */
  create: (order: Order<Confirmed, Amounts>) => Promise<{ object?: Created }>
  /** Query values for the cashier besides order number, amount and warehouse. */
  cashierQuery?: Query
  /** The call carries `attributionFields`, so the stored attribution is cleared after a success. */
  usesAttribution?: boolean
  /** The toast for a refusal without a message. */
  refusalText?: string
  /** Where such orders are listed, if not in the general order list. */
  orderList?: string
  /** Resolves to the page that follows an order with nothing left to pay, if that is not the order list. */
  paidPage?: (orderNo: string, order: Order<Confirmed, Amounts>) => Promise<string>
}

// With `afterOrder` the list opens no prompt that would cover the new order.
const UNPAID_ORDERS = '/pages/order/showOrder?orderStatus=1&isLogin=1&afterOrder=1'
const ALL_ORDERS = '/pages/order/showOrder?type=2&isLogin=1&afterOrder=1'

const replacePage = (address: string) => schemeHandler.gotoPage(inPlace(address))

const shownState = ({ choices, amounts }: Order) => JSON.stringify([choices, amounts])

/**
 * Places one order for any number of taps, with the amounts that were on the screen. The cashier takes the page's
 * place, so that nobody comes back to an order that exists already.
 */
export function useCreation<Confirmed extends OrderRecord, Amounts extends OrderAmounts>(
  page: OrderPage<Confirmed, Amounts>,
  creation: Creation<Confirmed, Amounts>,
) {
  type Shown = Order<Confirmed, Amounts>
  const { orderList, paidPage } = creation
  let isLookingForOrder = false
  const ownPage = currentPage()

  /** An order with nothing to pay never shows among the unpaid ones. */
  const listFor = ({ amounts }: Shown) => orderList ?? (Number(amounts.totalPrice) > 0 ? UNPAID_ORDERS : ALL_ORDERS)

  async function findStop(order: Shown, { whileOpen }: AttemptSteps) {
    for (const gate of [inStock, ...creation.gates]) {
      const stop = await whileOpen(gate(order))
      if (stop !== undefined) return stop
    }
    // The screen is frozen meanwhile, but a late reply or a pop-up can still change it.
    const now = page.current()
    if (!now || shownState(now) !== shownState(order)) return '订单信息已更新，请确认后重新提交'
  }

  /** The order may exist, so the button stays locked until the shopper has seen the order list. */
  async function lookForOrder(order: Shown) {
    isLookingForOrder = await host.push(listFor(order))
    if (!isLookingForOrder) submit.reopen()
  }

  async function nextPage(order: Shown, created: Created, { whileOpen }: AttemptSteps) {
    const { orderNo, paymentFee } = created && typeof created === 'object' ? created : { orderNo: created }
    if (!orderNo) return listFor(order)
    // An empty or unreadable amount must not count as paid.
    const payable = Number.isNaN(parseFloat(String(paymentFee))) ? order.amounts.totalPrice : String(paymentFee)
    if (Number(payable) > 0) {
      const query = { orderNo: String(orderNo), salesTotalFee: payable, warehouseId: order.record.storehouseId }
      return `/pages/order/payOrderPages?${writeQuery({ ...query, ...creation.cashierQuery })}`
    }
    showPrompt.LUMOshowToast('支付成功!')
    await whileOpen()
    return (await paidPage?.(String(orderNo), order).catch(ignoreFailure)) ?? orderList ?? ALL_ORDERS
  }

  /** A phone that reloads the page meanwhile opens the list with the order, and not a page to order once more. */
  async function create(order: Shown) {
    if (!ownPage) return creation.create(order)
    const { address } = ownPage
    host.setAddress(ownPage, listFor(order))
    try {
      return await creation.create(order)
    } catch (error) {
      host.setAddress(ownPage, address)
      throw error
    }
  }

  const submit = oneAttempt(async (steps) => {
    const order = page.current()
    if (!order) return
    const stop = await findStop(order, steps)
    if (stop !== undefined) return explain(stop)

    let created
    try {
      created = (await create(order)).object
    } catch (error) {
      toastFailure(error, creation.refusalText)
      if (failedWith(error, 'no session')) return
      // Prices, coupons or balance may have changed since the page was loaded.
      if (failedWith(error, 'refused')) return steps.whileOpen(page.reload())
      return steps.leave(() => lookForOrder(order))
    }
    if (creation.usesAttribution) orderHandOff.clear()
    const next = await nextPage(order, created, steps)
    return steps.leave(() => replacePage(next))
  })

  watchSyncEffect(() => (page.isFrozen.value = submit.isRunning))

  onShow(() => {
    if (!isLookingForOrder) return
    isLookingForOrder = false
    submit.reopen()
    // If the order was created after all, its coupons and balance are spent.
    void page.load()
  })

  return submit
}
