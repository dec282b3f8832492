/*
 * Checks that a list stops counting an order as unpaid even if the response to its cancellation
 * arrives after the shopper has gone back. The response is held by hand, so that the list is shown
 * again before it.
 */
import { expect, it } from 'vitest'
import { markToday } from '@/common/storage/onceADay'
import { host } from '@/host'
import { holdNext, openShop } from '@gateway/testing'
import { button, showClient } from '@tests/client'
import { pause } from '@tests/pause'

const unpaid = () =>
  [...document.querySelectorAll('article')].filter(({ textContent }) => textContent.includes('待付款')).length

it.each([
  {
    list: 'order/showOrder?orderStatus=0&afterOrder=1',
    order: 'order/detailOrder?orderNo=202600000000000101',
    call: 'ORDERTK/order/v1/closedOrder',
  },
  {
    list: 'packageGroup/pages/myGroupBuyPage',
    order: 'packageGroup/pages/groupBuyOrderDetailPage?orderNo=TG202600000000000110',
    call: 'ORDERTK/order/group/cancel',
  },
] as const)('$list follows a cancellation that ends after the order was left', async ({ list, order, call }) => {
  const shop = openShop()
  // The offer of a premium membership would cover the order.
  markToday('orvell_member_oneDay')
  await showClient(`/pages/${list}`)
  await expect.poll(unpaid).toBeGreaterThan(0)
  const before = unpaid()
  await host.push(`/pages/${order}`)
  const answer = holdNext(shop, call)
  await button('取消订单').click()
  await button('确定').click()
  await answer.arrived
  await host.back()
  // The list reads the order's former state.
  await pause(300)
  // A load at the list's show alone would leave the count at `before`; it takes a further load
  // after the response to lower it by one.
  answer.release()
  await expect.poll(unpaid).toBe(before - 1)
})
