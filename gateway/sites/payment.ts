/*
 * Plays the payment host: it passes the acquirer's calls on to the shop, shows a payment sheet and
 * settles the payment once the buyer confirms. The sheet route takes the app's kind and the order
 * text from the query and finds the payment's id in that text. The page's script posts the id to
 * `settle` and tells the embedding window the outcome: paid, failed, cancelled or unknown. Whether
 * a payment is paid is kept in the shop's model, so a test of a missing response can settle it and
 * still report "unknown".
 */
import type { Hono } from 'hono'
import { html, raw } from 'hono/html'
import { settings } from '../../settings'
import type { PayKind } from '../../src/platform/types'
import { alipayFill, creditCardFill, wechatPayFill } from '../data/payMarks'
import { Refusal } from '../kit'
import { paymentOf, settlePayment } from '../model/order/payments'
import type { OpenShop } from '../shop'

/**
 * What makes the sheet look like one payment app. `mark` is the path data of an icon drawn in a
 * 256 by 256 box, and `account` is the source of the money shown to the buyer.
 */
interface App {
  name: string
  colour: string
  mark: string
  account: string
}

const wechat: App = { name: '微信支付', colour: '#07c160', mark: wechatPayFill, account: '零钱' }
const alipay: App = { name: '支付宝', colour: '#1677ff', mark: alipayFill, account: '账户余额' }
/**
 * The `Record` type demands an entry for each `PayKind`, so a new kind does not compile until it
 * has a sheet. The acquirer's kinds share the look of the app they open.
 */
const apps: Record<PayKind, App> = {
  wechat,
  acquirerWechat: wechat,
  alipay,
  acquirerAlipay: alipay,
  quickPass: { name: '云闪付', colour: '#d7000f', mark: creditCardFill, account: '银行储蓄卡' },
}

/** Each payment app has the payment's id in a different field of its order. */
function idIn(order: string) {
  // Text that is not JSON is read as a query string: "out_trade_no=A1&x=2" gives "A1". Without
  // that field the id is empty.
  if (!order.startsWith('{')) return new URLSearchParams(order).get('out_trade_no') ?? ''
  // `prepayid` must be unpacked first, because it is the default for `tn`. {"prepayid":"P1"} gives
  // "P1" and {"tn":"T1"} gives "T1"; if both are there, `tn` wins.
  const { prepayid = '', tn = prepayid } = JSON.parse(order) as Record<string, string>
  return tn
}

/**
 * `--colour` is set on the body by `sheet`. The `[hidden]` rule needs its `!important`: `#done`
 * sets `display: grid`, which would otherwise show the success panel from the start.
 */
const style = `
  :root { font: 16px/1.5 -apple-system, "PingFang SC", "Noto Sans SC", "Noto Sans CJK SC", sans-serif; color: #1a1a1a; }
  * { box-sizing: border-box; margin: 0; }
  body { display: flex; flex-direction: column; justify-content: flex-end; height: 100vh; height: 100dvh; background: rgb(0 0 0 / .55); }
  main { max-height: 100%; overflow: auto; padding: 8px 20px calc(20px + env(safe-area-inset-bottom)); border-radius: 16px 16px 0 0; background: #fff; text-align: center; animation: up .3s cubic-bezier(.2, .8, .2, 1); }
  @keyframes up { from { transform: translateY(100%); } }
  header { display: grid; grid-template-columns: 44px 1fr 44px; align-items: center; height: 48px; margin: 0 -12px; }
  header h1 { display: flex; align-items: center; justify-content: center; gap: 6px; font-size: 17px; font-weight: 600; }
  svg { width: 24px; height: 24px; fill: currentColor; }
  header h1 svg { color: var(--colour); }
  button { min-height: 44px; border: 0; background: none; color: inherit; font: inherit; cursor: pointer; }
  .payee { margin-top: 16px; color: #6e6e76; font-size: 14px; }
  .amount { margin: 2px 0 20px; font-size: 42px; font-weight: 600; line-height: 1.2; font-variant-numeric: tabular-nums; }
  .amount small { margin-right: 2px; font-size: 26px; }
  dl { display: flex; justify-content: space-between; gap: 16px; padding: 14px 0; border-top: 1px solid #eeeef1; font-size: 15px; text-align: left; }
  dt { flex: none; color: #6e6e76; }
  dd { overflow-wrap: anywhere; text-align: right; }
  .pay { width: 100%; min-height: 50px; margin-top: 12px; border-radius: 8px; background: var(--colour); color: #fff; font-size: 17px; font-weight: 600; }
  .pay:disabled { opacity: .6; }
  fieldset { margin-top: 20px; padding: 4px 8px 8px; border: 1px dashed #d4d4da; border-radius: 8px; color: #6e6e76; font-size: 13px; }
  fieldset button { padding: 0 10px; color: #363636; text-decoration: underline; }
  #problem { min-height: 24px; color: #d91e2e; font-size: 14px; }
  #done { display: grid; justify-items: center; gap: 12px; padding: 48px 0 64px; color: var(--colour); font-size: 18px; font-weight: 600; }
  #done svg { width: 64px; height: 64px; }
  [hidden] { display: none !important; }
`

/** Reports to the client, which embeds this page in a frame. */
const script = `
  const find = (id) => document.getElementById(id)
  const report = (outcome) => parent.postMessage({ outcome }, '*')
  const buttons = [...document.querySelectorAll('button')]
  async function settle() {
    for (const button of buttons) button.disabled = true
    try {
      const answer = await fetch('settle', { method: 'POST', body: new URLSearchParams({ id: document.body.dataset.id }) })
      if (answer.ok) return true
      find('problem').textContent = await answer.text()
    } catch {
      find('problem').textContent = '网络异常，请稍后再试'
    }
    for (const button of buttons) button.disabled = false
  }
  find('close').onclick = () => report('cancelled')
  if (find('pay')) {
    find('pay').onclick = async () => {
      if (!(await settle())) return
      find('sheet').hidden = true
      find('done').hidden = false
      setTimeout(report, 900, 'paid')
    }
    find('fail').onclick = () => report('failed')
    find('silent').onclick = async () => (await settle()) && report('unknown')
  }
  addEventListener('keydown', ({ key }) => key === 'Escape' && !buttons[0].disabled && report('cancelled'))
  parent.postMessage({ isThere: true }, '*')
`

const icon = (path: string) => html`<svg viewBox="0 0 256 256" aria-hidden="true"><path d="${path}" /></svg>`

/**
 * With a string as `content` the page shows that message and no pay button, which is why the
 * script looks for `pay` before wiring the buttons; closing still works. The `html` tag escapes
 * inserted values, while `style` and `script` go through `raw`, since escaped quotes would break
 * both. The id travels in `data-id`, where the script reads it.
 */
const sheet = (
  { name, colour, mark, account }: App,
  id: string,
  content: { orderNo: string; amount: string } | string,
) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
      <title>${name}</title>
      <style>
        ${raw(style)}
      </style>
      <body data-id="${id}" style="--colour: ${colour}">
        <main>
          <div id="sheet">
            <header>
              <button type="button" id="close" aria-label="取消支付">
                <svg viewBox="0 0 24 24" aria-hidden="true">
                  <path d="M5 5l14 14M19 5L5 19" stroke="currentColor" stroke-width="1.8" stroke-linecap="round" />
                </svg>
              </button>
              <h1>${icon(mark)}${name}</h1>
            </header>
            ${
              typeof content === 'string'
                ? html`<p class="payee">${content}</p>`
                : html`<p class="payee">禾岚栖町</p>
                    <p class="amount"><small>¥</small>${content.amount}</p>
                    <dl>
                      <dt>订单编号</dt>
                      <dd>${content.orderNo}</dd>
                    </dl>
                    <dl>
                      <dt>付款方式</dt>
                      <dd>${account}</dd>
                    </dl>
                    <p id="problem" role="alert"></p>
                    <button type="button" id="pay" class="pay">确认付款</button>
                    <fieldset>
                      <legend>演示商店，不会真实扣款</legend>
                      <button type="button" id="fail">支付失败</button>
                      <button type="button" id="silent">付款后没有回应</button>
                    </fieldset>`
            }
          </div>
          <div id="done" role="status" hidden>
            <svg viewBox="0 0 24 24" aria-hidden="true">
              <path
                d="M4 12.5l5.5 5.5L20 7"
                fill="none"
                stroke="currentColor"
                stroke-width="2.4"
                stroke-linecap="round"
                stroke-linejoin="round"
              />
            </svg>
            支付成功
          </div>
        </main>
        <script>
          ${raw(script)}
        </script>
      </body>
    </html>`

/** The payment host: the acquirer's responses, and a sheet that stands in for the phone's payment apps. */
export default (site: Hono, { shop, fetch }: OpenShop) => {
  // Only the path of the pay host is used, so the routes do not depend on the host name. Names are
  // appended to it directly, so it has to end in a slash, as "/h5/pay/" does.
  const { pathname } = new URL(settings.payHost || 'http://localhost/h5/pay/')

  // "/h5/pay/orvpay/x" becomes "/api/orvpay/x", so the shop logs and answers it like its other
  // calls, replacements included. The raw request is passed along to keep its headers.
  site.get(`${pathname}orvpay/*`, ({ req }) => fetch(new Request(req.url.replace(pathname, '/api/'), req.raw)))

  site.get(`${pathname}sheet`, (context) => {
    const { kind, order = '' } = context.req.query()
    // A missing or unknown kind falls back to the WeChat sheet.
    const app = apps[kind as PayKind] ?? wechat
    const id = idIn(order)
    try {
      const payment = paymentOf(shop, id)
      // An order that is already paid gets a message instead of the payment, so reopening its
      // sheet offers no second payment.
      return context.html(sheet(app, id, payment.isPaid ? '订单已支付' : payment))
    } catch (error) {
      // A refusal is shown to the buyer as the sheet's text. Other errors are passed on, so that a
      // programming mistake does not look like a payment problem.
      if (!(error instanceof Refusal)) throw error
      return context.html(sheet(app, id, error.message))
    }
  })

  // The script fetches "settle" relative to the sheet's address, so the two routes must stay in
  // the same folder.
  site.post(`${pathname}settle`, async (context) => {
    const { id } = await context.req.parseBody()
    try {
      // `String` turns a missing field into "undefined", which is then looked up like an ordinary
      // id.
      settlePayment(shop, String(id))
      return context.body(null, 204)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      // The status makes `answer.ok` false in the page, which then shows this text and enables its
      // buttons again. The 204 above leads to "paid", or to "unknown" from the silent button.
      return context.text(error.message, 409)
    }
  })
}
