/*
 * Tells the client which papers and route a warehouse's payment needs, and opens payments for
 * orders. Both payment calls get their id from openPayment and differ in how they wrap it for the
 * payment app.
 */
import { ok, Refusal, via, type Answers } from '../../kit'
import { findWarehouse } from '../../model/delivery/warehouses'
import { warehouseRecord } from '../../model/order/confirmations'
import { openPayment } from '../../model/order/payments'

/** By the warehouse's route; payments through the acquirer have their own calls. */
const directKinds = ['TENWXPAY', 'ALIPAY', 'TENWXPAYGLOBAL', 'ALIPAYGLOBAL']

const signed = (id: string) => ({ noncestr: id.slice(-12), timestamp: '0', sign: 'stand-in' })

const answers: Answers = {
  'PRODUCTTK/wareHouse/v1/single'({ fields }) {
    const warehouse = findWarehouse(fields.relateIds)
    if (!warehouse) throw new Refusal('仓库不存在')
    // The flags don't share one direction: cardno is 0 when an id card is needed and isFuliFree is
    // 0 when there is a floor, but isRealName is 1 when a real name is needed.
    return ok({
      countryTypeV2: warehouse.payRoute,
      cardno: warehouse.needsIdCard ? 0 : 1,
      isRealName: warehouse.needsRealName ? 1 : 0,
      isFuliFree: warehouse.hasWelfareFloor ? 0 : 1,
      serviceType: warehouseRecord(warehouse).serviceType,
    })
  },

  ...via('notAddSignatureRequest', {
    'ToWxPay/orvpay/toAppPay-new'({ shop, fields }) {
      // Checked before openPayment, so an unsupported type opens no payment.
      if (!directKinds.includes(fields.payType)) throw new Refusal('不支持的支付方式')
      const id = openPayment(shop, fields.orderNo)
      // The prefix covers both ALIPAY and ALIPAYGLOBAL. These get one query string, the two WeChat
      // kinds an object.
      if (fields.payType.startsWith('ALIPAY')) {
        return ok(
          new URLSearchParams({ method: 'alipay.trade.app.pay', out_trade_no: id, sign: 'stand-in' }).toString(),
        )
      }
      return ok({ appid: 'wx-stand-in', partner: '1900000109', prepayId: id, package: 'Sign=WXPay', ...signed(id) })
    },
  }),

  ...via('GET', {
    'orvpay/chinaums/app/toPay'({ shop, fields }) {
      const id = openPayment(shop, fields.orderNo)
      // Type uac needs only the transaction number; other types get the prepay fields. Either way
      // the client receives JSON text inside the answer, not an object.
      const appPayRequest = fields.payType === 'uac' ? { tn: id } : { prepayid: id, ...signed(id) }
      return ok({ appPayRequest: JSON.stringify(appPayRequest) })
    },
  }),
}

export default answers
