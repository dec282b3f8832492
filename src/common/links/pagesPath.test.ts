/*
 * Looks up routes in the real page table and compares the names that rowOf derives.
 */
import { expect, it, vi } from 'vitest'
import { host } from '@/host'
import { table } from '@/table'
import { rowOf } from './pagesPath'

// "createOrder" equals the last part of its route, the fallback; "packageRedIndex" does not, so
// its row must set it.
it.each([
  { route: 'pages/tabBar/homePages', name: '首页', file: 'homePages' },
  { route: 'pages/order/createOrder', name: '创建订单', file: 'createOrder' },
  { route: 'pages/discountCoupon/getCouponNewDouble11', name: '领取优惠券', file: 'getCouponNewDouble11' },
  { route: 'pages/packageRed/pages/index', name: '小禾发红包主页', file: 'packageRedIndex' },
  { route: 'pages/webView/certificationWebView', name: '', file: 'certificationWebView' },
])('names $route $name', ({ route, name, file }) => {
  vi.spyOn(host, 'getTable').mockReturnValue(table)
  expect(rowOf(route)).toEqual({ path: route, titleName: name, fileName: file })
})
