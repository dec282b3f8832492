/*
 * Submits an order against mocked navigation and checks where the shopper lands after a fully paid
 * order or a creating call without a response. Both ways of opening a page write to one list, so a
 * repeated or wrong navigation fails the same assertion.
 */
import { expect, it, vi } from 'vitest'
import { schemeHandler } from '@/common/links/schemeHandler'
import { noAnswer } from '@/common/server/request'
import { host } from '@/host'
import { openShop } from '@gateway/testing'
import { useCreation } from './creation'
import { blankRecord } from './record'
import { useOrder } from './useOrder'

const created = async () => ({ object: 'TG1' })
const unanswered = () => Promise.reject(noAnswer())
const groupPage = async (orderNo: string) => `/group?orderNo=${orderNo}`

it.each([
  ['a paid-up order', created, groupPage, '/group?orderNo=TG1&jump=redirectTo'],
  ['a paid-up order whose page cannot be found', created, unanswered, '/myGroups?jump=redirectTo'],
  ['a creation without a response', unanswered, groupPage, '/myGroups'],
])("opens the page's own destination after %s", async (_, create, paidPage, address) => {
  openShop()
  const opened: string[] = []
  vi.spyOn(schemeHandler, 'gotoPage').mockImplementation((next) => void opened.push(String(next)))
  // The new length is above zero, so this resolves to true and `lookForOrder` keeps the button
  // locked.
  vi.spyOn(host, 'push').mockImplementation(async (next) => opened.push(next) > 0)
  const order = useOrder({
    confirm: async () => blankRecord,
    amountsOf: () => ({ totalPrice: '0', balanceMoneyTotal: '0' }),
  })
  const submit = useCreation(order, { gates: [], create, paidPage, orderList: '/myGroups' })
  await order.load()

  await submit()
  // A second tap must neither create nor navigate again.
  await submit()

  expect(opened).toEqual([address])
})
