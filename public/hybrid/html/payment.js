const GATEWAY = 'https://openapi.alipay.com/gateway.do'
// The build fills this in.
const PAY_HOST = '%SHOP_PAY_HOST%'
const isWeChat = /micromessenger/i.test(navigator.userAgent)

/** Payments go to the payment gateway, or to the shop's pay host, whatever a link says. */
function isPayment(address) {
  try {
    const { origin, pathname } = new URL(address)
    return origin + pathname === GATEWAY || (origin + pathname).startsWith(new URL(PAY_HOST, location.origin).href)
  } catch {
    return false
  }
}

/** What cannot be decoded is taken as it came. */
function decode(text) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Opens a payment; WeChat only shows how to open it in a browser. */
function pay(address) {
  if (!isPayment(address)) location.replace('pay.html#error')
  else if (isWeChat) location.assign('pay.html?goto=' + encodeURIComponent(address))
  else location.assign(address)
}

/**
 * The address between the marks of `?yeay<address>yeay001`, encoded or not. Without the closing mark there is none:
 * it would run on into the token that the client appends to addresses of the shop.
 */
function paymentInAddress() {
  const address = /yeay(.*?)yeay001/.exec(location.search)?.[1] ?? ''
  return /^https?:/.test(address) ? address : decode(address)
}
