import { computed, ref, shallowRef } from 'vue'
import { groupAddress } from '@/common/campaigns/groupOrder'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { logEvent } from '@/common/server/eventLog'
import { failedWith, failureText, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { type Query, writeQuery } from '@/host'
import { NotOffered, type PayOutcome } from '@/platform'
import { findPayableOrder, isGroupNumber, type PayableOrder } from './payableOrder'
import {
  createPayment,
  payOnPhone,
  payRoutes,
  prepareAcquirer,
  type Payment,
  type PayMethod,
  type PayRoute,
} from './payments'

const actionLabels = { allOrders: '查看全部订单', groupOrders: '查看团购订单', reload: '重新加载' }
const NOT_FOUND = '订单查询失败，请重新访问付款页面!'

const groupOrders = '/pages/packageGroup/pages/myGroupBuyPage?isLogin=1&jump=redirectTo'
const orderList = (tab: number) => `/pages/order/showOrder?orderStatus=${tab}&jump=redirectTo&isLogin=1`

/** Shown instead of the pay screen: a message and its button. */
interface Notice {
  text: string
  action?: keyof typeof actionLabels
}

/** Looks an order up by its number, pays it once and opens the result page. */
export function useCashier(query: Query) {
  const order = shallowRef<PayableOrder>()
  const notice = shallowRef<Notice | undefined>({ text: '订单信息加载中，请稍等...' })
  /** Undefined until the warehouse lookup has returned a known route. */
  const route = shallowRef<PayRoute>()
  const routeProblem = ref('')
  /** Empty while the warehouse lookup is under way. */
  const payee = ref('')
  const method = ref<PayMethod>('WeChat')

  let orderNo = query.orderNo ?? ''
  const isGroup = !!query.isGroup || isGroupNumber(orderNo)
  /** A payment may have gone through, whatever the payment app reported. */
  let hasStarted = false
  let steps = ['00']
  const step = (code: string) => void steps.push(code)

  const noticeButton = computed(() => notice.value?.action && actionLabels[notice.value.action])
  const title = computed(() => (route.value?.isAcquirer ? '支付方式' : '选择支付方式'))

  async function load() {
    notice.value = { text: '订单信息加载中，请稍等...' }
    if (!orderNo) {
      notice.value = { text: NOT_FOUND, action: 'allOrders' }
      return
    }
    try {
      show(await findPayableOrder(orderNo, step))
    } catch (error) {
      notice.value = { text: failureText(error, '查询订单异常，请稍后再试！'), action: 'reload' }
      return
    }
    if (order.value?.state === 'unpaid') await loadRoute()
  }

  function show(found: PayableOrder | undefined) {
    order.value = found
    // A group order that is paid together with others ends like those.
    const action = (found ? found.group : isGroupNumber(orderNo)) ? 'groupOrders' : 'allOrders'
    if (!found) notice.value = { text: NOT_FOUND, action }
    else if (found.state === 'unpaid') {
      notice.value = undefined
      orderNo = found.orderNo
      localStore.setpayMoney(found.amount)
      localStore.setorder_number(orderNo)
      localStore.setLumo_orvell_pay_orderNo(orderNo)
    } else {
      const text = found.group ? '您的团购订单状态有变更，请重新访问付款页面!' : `您的订单当前状态为 ${found.stateText}`
      notice.value = { text, action }
    }
  }

  async function loadRoute() {
    step('104')
    routeProblem.value = ''
    payee.value = ''
    const relateIds = order.value!.warehouseId
    try {
      const { object } = await request.LumoRequest('PRODUCTTK/wareHouse/v1/single', { relateIds })
      route.value = payRoutes[String(object?.countryTypeV2)]
      payee.value = route.value?.payee ?? '未知'
    } catch (error) {
      const message = failureText(error)
      routeProblem.value = message
      const stepCode = steps.join()
      void logEvent('requestError', () => ({ reqUrl: 'pay_error', reqDic: '', message: { stepCode, message } }))
      steps = ['00']
    }
  }

  /** Whether the order still waits for its payment; if not, the page shows or opens what follows. */
  async function checkOrder() {
    try {
      const found = await findPayableOrder(orderNo, step)
      if (found?.state === 'paid') void showResult(found)
      else show(found)
      return found?.state === 'unpaid'
    } catch (error) {
      toastFailure(error)
      return false
    }
  }
  const checking = shallowRef<Promise<boolean>>()
  const canBePaid = () => (checking.value ??= checkOrder().finally(() => (checking.value = undefined)))

  /** Runs once, although both the payment app and the order lookup may report the payment. */
  const showResult = oneAttempt(async ({ whileOpen, leave }, found?: PayableOrder) => {
    const next = isGroup ? await whileOpen(groupPage(found)) : resultPage()
    return leave(() => schemeHandler.gotoPage(next))
  })

  function resultPage() {
    const query = writeQuery({ jump: 'redirectTo', money: order.value!.amount, order_number: orderNo })
    return `/pages/order/paySuccessPages?${query}`
  }

  async function groupPage(found?: PayableOrder) {
    const { group } = found ?? (await findPayableOrder(orderNo, step).catch(ignoreFailure)) ?? {}
    return group ? groupAddress(group, { jump: 'redirectTo' }) : groupOrders
  }

  let comeBack: (outcome: PayOutcome) => void = () => {}

  /** Settles when the payment app reports or the page is shown again, whichever is first. */
  function payAndReturn(payment: Payment) {
    const returned = new Promise<PayOutcome>((resolve) => (comeBack = resolve))
    const answered = payOnPhone(payment, orderNo).then(async (outcome) => {
      // The result of the acquirer's plug-in is ignored: only the order lookup proves a payment.
      if (route.value!.isAcquirer) {
        await canBePaid()
        return 'unknown'
      }
      // A success counts even if it arrives after the page was shown again.
      if (outcome === 'paid') void showResult()
      return outcome
    })
    return Promise.race([answered, returned])
  }

  const pay = oneAttempt(async ({ whileOpen }) => {
    if (!route.value) return loadRoute()
    const chosen = method.value
    const { amount } = order.value!
    if (hasStarted && !(await whileOpen(canBePaid()))) return
    // The shopper sees a new sum before paying it.
    if (order.value!.amount !== amount) return
    hasStarted = true
    try {
      const outcome = await payAndReturn(await whileOpen(createPayment(orderNo, chosen, route.value)))
      if (outcome === 'paid') return oneAttempt.done
      if (outcome === 'failed') showPrompt.LUMOshowToast('支付失败，请重新支付')
    } catch (error) {
      if (error instanceof NotOffered) return showPrompt.LUMOshowToast(error.message)
      // Refused because it was paid elsewhere, or ran out of time: the page then shows that.
      if (!failedWith(error, 'refused') || (await whileOpen(canBePaid()))) toastFailure(error)
    }
  })

  const isBusy = computed(() => pay.isRunning || showResult.isRunning || !!checking.value)

  prepareAcquirer()

  /** At each show with a session. */
  function enter() {
    comeBack('unknown')
    if (hasStarted) void canBePaid()
    else if (!order.value) void load()
  }

  function followNotice() {
    const action = notice.value?.action
    if (action === 'allOrders') schemeHandler.gotoPage(orderList(0))
    else if (action === 'groupOrders') schemeHandler.gotoPage(groupOrders)
    else void load()
  }

  async function goBack() {
    if (isGroup) return schemeHandler.gotoPage(groupOrders)
    const question = { title: '温馨提示', message: '是否确认返回', confirmText: '确认', cancelText: '取消' }
    if (await showPrompt.confirm(question)) schemeHandler.gotoPage(orderList(1))
  }

  return {
    order,
    notice,
    noticeButton,
    route,
    routeProblem,
    payee,
    title,
    method,
    isBusy,
    enter,
    pay,
    followNotice,
    goBack,
  }
}
