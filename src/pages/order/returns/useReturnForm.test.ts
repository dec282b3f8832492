/*
 * Checks the return form against a simulated shop, above all that no product is returned twice.
 * The tests submit repeatedly, lose answers, or use two forms for one order. They then compare the
 * recorded requests with what the shop's own order still allows to be returned. Toasts and page
 * changes are observed through spies.
 */
import { beforeEach, expect, it } from 'vitest'
import { effectScope } from 'vue'
import { ordersOf, returnableOf } from '@gateway/model/order/orders'
import { changed, lostReply, noNetwork, openShop, type OpenShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { useReturnForm } from './useReturnForm'

const SAVE = 'ORDERTK/orderReturn/v1/saveReturnPrepare'

const { toast, gotoPage } = spyOnPage()

let shop: OpenShop

beforeEach(() => {
  // A new shop for each test, so returns made in one don't reduce the orders of the next.
  shop = openShop()
})

/**
 * Picks an order by its number of lines, since a single line is preselected and several are not.
 * The shop's data must contain such an order.
 */
const paidOrder = (lines: number) =>
  ordersOf(shop.shop, { id: 'M-1' }).find((order) => order.state === 'paid' && order.lines.length === lines)!

async function openForm({ orderNo, id }: { orderNo: string; id: string }) {
  const form = useReturnForm({ orderNo, orderId: id })
  await form.load()
  return form
}

it('sends the selected products with their quantities, once', async () => {
  const order = paidOrder(3)
  const { lines, isAllMarked, submit } = await openForm(order)
  // Nothing is marked yet, so this ends with a toast and sends no request.
  await submit()
  expect(toast).toHaveBeenLastCalledWith('请选择退款商品')

  isAllMarked.value = true
  lines.value![1]!.isMarked = false
  lines.value![0]!.wanted = 2
  // Two submits at the same time and one after them must lead to a single request.
  await Promise.all([submit(), submit()])
  await submit()

  const [first, , third] = order.lines
  expect(shop.calls(SAVE)).toHaveLength(1)
  expect(shop.calls(SAVE)[0]).toMatchObject({
    singleCode: `${first!.goods.code},${third!.goods.code}`,
    orderItemId: `${first!.id},${third!.id}`,
    qtys: '2,1',
    singleTitle: '...',
  })
  // The lines started with 3, 1 and 1 pieces: two of the first and the third were returned, the
  // unmarked second is untouched.
  expect(order.lines.map((line) => returnableOf(order, line))).toEqual([1, 1, 0])
  expect(gotoPage).toHaveBeenCalledWith('/pages/order/refundSuccessPages?jump=redirectTo')
})

it('does not apply twice when the first application was stored without an answer', async () => {
  const order = paidOrder(3)
  const { lines, submit } = await openForm(order)
  const [line] = lines.value!
  Object.assign(line!, { isMarked: true, wanted: 1 })

  // This attempt fails before the shop stores anything, so the selection has to survive for
  // another try.
  shop.reply(SAVE, noNetwork)
  await submit()
  expect(toast).toHaveBeenLastCalledWith('您的网络异常，请查看网络状况！')
  expect(lines.value![0]).toMatchObject({ isMarked: true, wanted: 1 })

  // Here the shop stores the application and only the answer is lost.
  shop.reply(SAVE, lostReply)
  await submit()
  await submit()
  // One request without network and one with a lost answer; the last submit sends nothing. One of
  // three pieces is gone, so two remain.
  expect(shop.calls(SAVE)).toHaveLength(2)
  expect(returnableOf(order, order.lines[0]!)).toBe(2)
  expect(gotoPage).toHaveBeenCalledWith('/pages/order/refundSuccessPages?jump=redirectTo')
})

it('reports an application as done when its answer was lost after the shopper had left', async () => {
  const order = paidOrder(3)
  // Stands for the page: stopping the scope has the effect of leaving it.
  const page = effectScope()
  const { lines, load, submit } = page.run(() => useReturnForm({ orderNo: order.orderNo, orderId: order.id }))!
  await load()
  lines.value![0]!.isMarked = true
  shop.reply(SAVE, lostReply)
  const sending = submit()
  // Stops while the request is under way. The result is still reported, but nobody is taken to
  // another page.
  page.stop()
  await sending
  expect(toast).toHaveBeenLastCalledWith('提交成功')
  expect(gotoPage).not.toHaveBeenCalled()
})

it('shows what is left after another page returned the same products', async () => {
  const order = paidOrder(3)
  // Both forms load before either submits, so the first one holds outdated quantities afterwards.
  const [form, other] = [await openForm(order), await openForm(order)]
  other.isAllMarked.value = true
  await other.submit()
  form.lines.value![0]!.isMarked = true
  await form.submit()
  expect(toast).toHaveBeenLastCalledWith('该订单当前状态不能申请售后')
  // The refusal made the form load again. An empty list means nothing is left, unlike undefined
  // after a failed load.
  expect(form.lines.value).toEqual([])
})

it('preselects a single product, and lists none once all were returned', async () => {
  const order = paidOrder(1)
  const { isAllMarked, submit } = await openForm(order)
  expect(isAllMarked.value).toBe(true)
  await submit()
  expect((await openForm(order)).lines.value).toEqual([])
})

it('leaves out a line that was returned whole, also when its count comes as a text', async () => {
  const order = paidOrder(3)
  // The count arrives as the text '0', which is truthy in JavaScript, so a plain truth check would
  // keep the line.
  shop.reply(
    'ORDERTK/order/v2/findByOrderIdByReturn',
    changed((lines) => Object.assign(lines[1], { returnCount: '0' })),
  )
  const { lines } = await openForm(order)
  expect(lines.value!.map(({ id }) => id)).toEqual([order.lines[0]!.id, order.lines[2]!.id])
})

it('distinguishes a failed load from an order with nothing to return', async () => {
  shop.reply('ORDERTK/order/v2/findByOrderIdByReturn', noNetwork)
  const { lines, problem, load } = await openForm(paidOrder(1))
  expect([lines.value, problem.value]).toEqual([undefined, '您的网络异常，请查看网络状况！'])
  // Without a second argument the shop gives its usual answer again, so the next load succeeds.
  shop.reply('ORDERTK/order/v2/findByOrderIdByReturn')
  await load()
  expect(lines.value).toHaveLength(1)
})
