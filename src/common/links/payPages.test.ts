/*
 * Runs the text of the hand-off page's script against a fake location and checks which address it
 * goes to, or that it refuses.
 */
import { expect, it } from 'vitest'
import script from '../../../public/hybrid/html/payment.js?raw'

const PAYMENT = 'https://openapi.alipay.com/gateway.do?a=1'
const PAY_HOST = 'https://pay.example/web/'
const REFUSED = 'pay.html#error'

/** Where the hand-off page goes when it is opened with this query. */
function destination(search: string) {
  // Both ways of leaving the page, assign and replace, end up in this variable; it stays empty if
  // the script calls neither.
  let address = ''
  const go = (to: string) => (address = to)
  const location = { search, origin: 'https://shop.example', assign: go, replace: go }
  new Function('location', `${script.replace('%SHOP_PAY_HOST%', PAY_HOST)}\npay(paymentInAddress())`)(location)
  return address
}

it.each([
  [`?yeay${PAYMENT}yeay001`, PAYMENT],
  [`?yeay${encodeURIComponent(PAYMENT)}yeay001`, PAYMENT],
  [`?yeay${PAYMENT}`, REFUSED],
  [`?yeay${PAY_HOST}payyeay001`, `${PAY_HOST}pay`],
  [`?yeay${PAY_HOST}../otheryeay001`, REFUSED],
  ['?yeayhttps://elsewhere.example/yeay001', REFUSED],
])('passes on %s without the appended token', (search, expected) => {
  expect(destination(`${search}&accessToken=AT-1`)).toBe(expected)
})
