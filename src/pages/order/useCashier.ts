import { computed, ref, shallowRef } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { logEvent } from '@/common/server/eventLog'
import { failureText, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { currentPage, host, type Query, writeQuery } from '@/host'
import { NotOffered, type PayOutcome } from '@/platform'
import { findPayableOrder, isGroupNumber, type PayableOrder } from './payableOrder'
import { createPayment, payOnPhone, payRoutes, prepareAcquirer, type PayMethod, type PayRoute } from './payments'

const ALL_ORDERS = '查看全部订单'
const GROUP_ORDERS = '查看团购订单'
const NOT_FOUND = '订单查询失败，请重新访问付款页面!'

const groupOrders = '/pages/packageGroup/pages/myGroupBuyPage?isLogin=1&jump=redirectTo'
const orderList = (tab: number) => `/pages/order/showOrder?orderStatus=${tab}&jump=redirectTo&isLogin=1`

/** Stands in place of the payment: why there is none, and the button that leads on. */
interface Notice {
  text: string
  button?: string
}

/** The last stop of every purchase: it looks the order up by its number, pays it once and leads on to the result. */
export function useCashier(query: Query) {
  const page = currentPage()
  const order = shallowRef<PayableOrder>()
  const notice = shallowRef<Notice | undefined>({ text: '订单信息加载中，请稍等...' })
  /** Missing until the warehouse told how its orders are paid. */
  const route = shallowRef<PayRoute>()
  const payee = ref('')
  const method = ref<PayMethod>('WeChat')

  let orderNo = query.orderNo ?? ''
  const isGroup = !!query.isGroup || isGroupNumber(orderNo)
  /** A payment may have gone through, whatever the phone said. */
  let hasStarted = false
  let steps = ['00']
  const step = (code: string) => void steps.push(code)

  const title = computed(() => (route.value?.isAcquirer ? '支付方式' : '选择支付方式'))

  async function load() {
    notice.value = { text: '订单信息加载中，请稍等...' }
    if (!orderNo) {
      notice.value = { text: NOT_FOUND, button: ALL_ORDERS }
      return
    }
    try {
      show(await findPayableOrder(orderNo, step))
    } catch (error) {
      notice.value = { text: failureText(error) || '查询订单异常，请稍后再试！', button: '重新加载' }
      return
    }
    if (order.value?.state === 'unpaid') await loadRoute()
  }

  function show(found: PayableOrder | undefined) {
    order.value = found
    const button = isGroupNumber(orderNo) ? GROUP_ORDERS : ALL_ORDERS
    if (!found) notice.value = { text: NOT_FOUND, button }
    else if (found.state === 'unpaid') {
      notice.value = undefined
      orderNo = found.orderNo
      localStore.setpayMoney(found.amount)
      localStore.setorder_number(orderNo)
      localStore.setLumo_orvell_pay_orderNo(orderNo)
    } else {
      const text = found.group ? '您的团购订单状态有变更，请重新访问付款页面!' : `您的订单当前状态为 ${found.stateText}`
      notice.value = { text, button }
    }
  }

  async function loadRoute() {
    step('104')
    const relateIds = order.value!.warehouseId
    try {
      const { object } = await request.LumoRequest('PRODUCTTK/wareHouse/v1/single', { relateIds }, { loading: true })
      route.value = payRoutes[String(object?.countryTypeV2)]
      payee.value = route.value?.payee ?? '未知'
    } catch (error) {
      const message = failureText(error)
      showPrompt.LUMOshowToast(message)
      void logEvent('requestError', { reqUrl: 'pay_error', reqDic: '', message: { stepCode: steps.join(), message } })
      steps = ['00']
    }
  }

  /** Whether the order still waits for its payment; if not, the page shows or opens what follows. */
  async function checkOrder() {
    try {
      const found = await findPayableOrder(orderNo, step)
      if (found?.state === 'paid') void leave(found)
      else show(found)
      return found?.state === 'unpaid'
    } catch (error) {
      showPrompt.LUMOshowToast(failureText(error))
      return false
    }
  }
  let checking: Promise<boolean> | undefined
  const canBePaid = () => (checking ??= checkOrder().finally(() => (checking = undefined)))

  /** Once, though the phone's answer and the look at the order may both tell that it is paid. */
  const leave = oneAttempt(async (_, found?: PayableOrder) => {
    const next = isGroup ? await groupPage(found) : resultPage()
    // Whoever went elsewhere meanwhile isn't fetched back.
    if (host.pages.at(-1) !== page) return
    schemeHandler.gotoPage(next)
    return oneAttempt.done
  })

  function resultPage() {
    const query = writeQuery({ jump: 'redirectTo', money: order.value!.amount, order_number: orderNo })
    return `/pages/order/paySuccessPages?${query}`
  }

  async function groupPage(found?: PayableOrder) {
    const { group } = found ?? (await findPayableOrder(orderNo, step).catch(() => undefined)) ?? {}
    if (!group) return groupOrders
    const { groupItemSkuId, groupId, groupConfigObject } = group
    const name = groupConfigObject?.initiatorGuiderMobile ? 'privateGroupDetailPage' : 'groupDetailPage'
    const query = writeQuery({ jump: 'redirectTo', groupItemSkuId, groupId })
    return `/pages/packageGroup/pages/${name}?${query}`
  }

  let comeBack: (outcome: PayOutcome) => void = () => {}

  /** Until the phone answers or the shopper is back, whichever is first. */
  async function payAndReturn() {
    const payment = await createPayment(orderNo, method.value, route.value!)
    const returned = new Promise<PayOutcome>((resolve) => (comeBack = resolve))
    const answered = payOnPhone(payment)
    // Good news count even when they come late.
    answered.then(
      (outcome) => void (outcome === 'paid' && leave()),
      () => {},
    )
    return Promise.race([answered, returned])
  }

  const pay = oneAttempt(async () => {
    if (!route.value) return loadRoute()
    if (hasStarted && !(await canBePaid())) return
    hasStarted = true
    try {
      const outcome = await payAndReturn()
      if (outcome === 'paid') return oneAttempt.done
      if (outcome === 'failed') showPrompt.LUMOshowToast('支付失败，请重新支付')
    } catch (error) {
      showPrompt.LUMOshowToast(error instanceof NotOffered ? error.message : failureText(error))
    }
  })

  prepareAcquirer()

  /** At each show with a session. */
  function enter() {
    comeBack('unknown')
    if (hasStarted) void canBePaid()
    else if (!order.value) void load()
  }

  function followNotice(button: string | undefined) {
    if (button === ALL_ORDERS) schemeHandler.gotoPage(orderList(0))
    else if (button === GROUP_ORDERS) schemeHandler.gotoPage(groupOrders)
    else void load()
  }

  async function goBack() {
    if (isGroup) return schemeHandler.gotoPage(groupOrders)
    const question = { title: '温馨提示', message: '是否确认返回', confirmText: '确认', cancelText: '取消' }
    if (await showPrompt.confirm(question)) schemeHandler.gotoPage(orderList(1))
  }

  return { order, notice, route, payee, title, method, enter, pay, followNotice, goBack }
}
