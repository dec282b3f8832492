/*
 * Creates a payment on the server and hands it to the payment app. The route, picked by the
 * warehouse's country type, decides between two endpoints: the direct one, or the acquirer's on
 * its own host. Both paths end in the same pair of a kind and an order, so payOnPhone need not
 * know which one was taken. A reply without payment data becomes a RequestError that carries the
 * server's message or a general one.
 */
import type { Calls } from '@/common/calls'
import { logFailedCall } from '@/common/server/eventLog'
import { request, RequestError } from '@/common/server/request'
import { fetchRecord } from '@/common/server/transport'
import { localStore } from '@/common/storage/localStore'
import { platform, type PayKind, type PayOutcome } from '@/platform'
import { settings } from '@settings'
import type { WechatPayment } from '../orderRecords'

/** How the orders of a warehouse are paid. */
export interface PayRoute {
  payee: string
  isGlobal: boolean
  /** Through the acquirer, which also takes 云闪付. */
  isAcquirer: boolean
}

const { mainland, hongKong } = settings.payees

/**
 * Keyed by the text of the warehouse's countryTypeV2, so 3 and '3' both find the global acquirer
 * route. An unlisted type yields undefined, and the cashier then refuses to pay.
 */
export const payRoutes: Record<string, PayRoute | undefined> = {
  0: { payee: mainland, isGlobal: false, isAcquirer: false },
  1: { payee: hongKong, isGlobal: true, isAcquirer: false },
  2: { payee: mainland, isGlobal: false, isAcquirer: true },
  3: { payee: hongKong, isGlobal: true, isAcquirer: true },
}

export type PayMethod = 'WeChat' | 'Alipay' | 'Digital_renminbi'

const NO_PAYMENT = '获取支付信息失败，请稍后再试！'

/** The arguments of `platform.payment.pay`. */
export interface Payment {
  kind: PayKind
  /**
   * One signed string for 'alipay', a record of named fields for the other kinds built here.
   */
  order: Record<string, string> | string
}

async function directPayment(orderNo: string, method: PayMethod, { isGlobal }: PayRoute): Promise<Payment> {
  // Alipay on a global route gives ALIPAYGLOBAL, WeChat on a mainland one TENWXPAY.
  const payType = (method === 'Alipay' ? 'ALIPAY' : 'TENWXPAY') + (isGlobal ? 'GLOBAL' : '')
  const reply = await request.notAddSignatureRequest('ToWxPay/orvpay/toAppPay-new', {
    openId: localStore.getPayOpenid(),
    payType,
    channel: 'APP',
    orderNo,
    terminalType: settings.terminalType,
  })
  const { object } = reply
  // Compared as text because the code may arrive as 0 or '0'. A zero code without an object is a
  // failure too.
  if (String(reply.returnCode) !== '0' || !object) throw new RequestError(reply.message || NO_PAYMENT, reply)
  // The shape of the reply picks the app here, not the chosen method: a string is an order for
  // Alipay, an object one for WeChat.
  if (typeof object === 'string') return { kind: 'alipay', order: object }
  return { kind: 'wechat', order: wechatOrder(object) }
}

/**
 * Renames partner and prepayId to the lower-case keys handed to the platform. Listing the fields
 * one by one keeps anything else in the reply out of the order.
 */
const wechatOrder = ({ partner, prepayId, ...same }: WechatPayment) => ({
  appid: same.appid,
  partnerid: partner,
  prepayid: prepayId,
  package: same.package,
  noncestr: same.noncestr,
  timestamp: same.timestamp,
  sign: same.sign,
})

type AcquirerFields = Calls['orvpay/chinaums/app/toPay']['fields']

/**
 * Indexed by PayMethod, so a new method without a name here fails the type check.
 */
const acquirerNames = { WeChat: 'wx', Alipay: 'ali', Digital_renminbi: 'uac' } as const

async function acquirerPayment(orderNo: string, method: PayMethod, { isGlobal }: PayRoute): Promise<Payment> {
  const fields: AcquirerFields = {
    orderNo,
    channel: 'mobile',
    terminalType: 'mobile',
    openId: localStore.getPayOpenid(),
    country: isGlobal ? 'global' : 'china',
    payType: acquirerNames[method],
  }
  // All fields travel in the query string, where URLSearchParams escapes them.
  const address = `${settings.payHost}orvpay/chinaums/app/toPay?${new URLSearchParams({ ...fields })}`
  // The payment host expects "ios" from every platform.
  const headers = { 'orv-useragent': 'ios', 'content-type': 'application/x-www-form-urlencoded' }
  // The cast checks nothing at run time, which is why a missing object is replaced by an empty one
  // below.
  const reply = (await fetchRecord(address, { headers }, 18_000)) as Calls['orvpay/chinaums/app/toPay']['reply']
  const { appPayRequest } = reply.object ?? {}
  if (!appPayRequest) throw new RequestError(reply.message || NO_PAYMENT, reply)
  // The plug-in's data is JSON text inside the JSON reply and needs a second parse. Malformed text
  // throws, which rejects the payment before any app opens.
  return pluginOrder(method, JSON.parse(appPayRequest))
}

/** Builds the record for the acquirer's plug-in. */
function pluginOrder(
  method: PayMethod,
  { tn = '', sign = '', prepayid = '', noncestr = '', timestamp = '' }: Record<string, string>,
): Payment {
  const { wechatAppId, merchantNumber, wechatMiniProgram, alipayMiniProgram, alipayScheme } = settings.acquirer
  // Shared by the Alipay and WeChat orders; quickPass needs tn alone.
  const signed = { sign, prepayid, noncestr, timestamp }
  if (method === 'Digital_renminbi') return { kind: 'quickPass', order: { tn } }
  if (method === 'Alipay') {
    return {
      kind: 'acquirerAlipay',
      order: {
        ...signed,
        miniuser: alipayMiniProgram,
        msgType: 'trade.appPreOrder',
        package: 'Sign=ALI',
        minipath: 'pages/appPay/index/index',
        appScheme: `iOS:${alipayScheme}://;Android:${alipayScheme}:`,
      },
    }
  }
  return {
    kind: 'acquirerWechat',
    order: {
      ...signed,
      package: 'Sign=WXPay',
      appid: wechatAppId,
      partnerid: merchantNumber,
      miniuser: wechatMiniProgram,
      minipath: 'pages/appPay/index',
    },
  }
}

/** Creates a payment on the server, to be passed to `payOnPhone`. */
export const createPayment = (orderNo: string, method: PayMethod, route: PayRoute) =>
  (route.isAcquirer ? acquirerPayment : directPayment)(orderNo, method, route)

/**
 * Kinds without an entry are not logged, which leaves out the three of the acquirer.
 */
const logged: Partial<Record<PayKind, string>> = { alipay: 'alipay_app', wechat: 'wxpay_app' }

/** Opens the payment app. Never settles if the app reports no outcome. */
export async function payOnPhone({ kind, order }: Payment, orderNo: string): Promise<PayOutcome> {
  const outcome = await platform.payment.pay(kind, order)
  const reqUrl = logged[kind]
  // A cancelled payment is logged as well, since everything except 'paid' counts here.
  if (reqUrl && outcome !== 'paid') logFailedCall(reqUrl, { orderNo }, JSON.stringify(outcome))
  return outcome
}

/**
 * The cashier calls this during its setup, before the route is known, so it also runs for orders
 * that end up on a direct route.
 */
export function prepareAcquirer() {
  const { wechatAppId, universalLink, alipayScheme, quickPassScheme } = settings.acquirer
  platform.payment.prepare({
    appId: wechatAppId,
    universalLink,
    aliMiniPayScheme: alipayScheme,
    cloudPayScheme: quickPassScheme,
  })
}
