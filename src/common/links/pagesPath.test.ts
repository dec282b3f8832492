import { expect, it } from 'vitest'
import { rowOf } from './pagesPath'

it.each([
  { route: 'pages/tabBar/homePages', title: '首页', file: 'homePages' },
  { route: 'pages/discountCoupon/getCouponNewDouble11', title: '领取优惠券', file: 'getCouponNewDouble11' },
  { route: 'pages/webView/homeWebViewN', title: '活动网页N', file: 'homeWebViewN' },
  { route: 'pages/regularActivity/scratchAreaTest2', title: '刮刮乐测试', file: 'scratchAreaTest' },
  { route: 'pages/packageRed/pages/index', title: '小禾发红包主页', file: 'packageRedIndex' },
  { route: 'pages/packageRed/pages/rule', title: '小禾发红包规则页', file: 'packageRedRule' },
  { route: 'pages/index/cmsIndex', title: undefined, file: undefined },
])('names $route $title', ({ route, title, file }) => {
  const row = rowOf(route)
  expect([row?.titleName, row?.fileName]).toEqual([title, file])
})
