/*
 * Turns the server's confirmation of an activity order into the record that the order page works
 * on. The confirmation comes first, since its reply names the warehouse and goods codes with which
 * rules and pick-up stores are then looked up side by side. `haveRulesChanged` repeats just the
 * warehouse lookup against such a record, which tells a page whether to confirm again.
 */
import { Decimal } from 'decimal.js'
import { withIdNo } from '@/common/delivery/deliveryAddress'
import type { OfferRecord } from '@/common/order/offerAmounts'
import { blankRecord, deliveryOf, type OrderedLine } from '@/common/order/record'
import { requestPoints } from '@/common/order/useDestination'
import { request, RequestError } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { amountOf } from '@/common/values/sentValues'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import type { ActivityOrderConfirm, Bucket } from './calls'

export interface ActivityRecord extends OfferRecord {
  qtys: string
}

const DEFAULT_CASH_BACK_PERCENT = 50

/**
 * A bucket's promotion is attached to its first line only, so three lines under one promotion show
 * it once; without a `promoType` no line has it.
 */
const linesOf = ({ promoType, promoName, cartProductList }: Bucket) =>
  listOf(cartProductList).map(({ title, imageUrl, props, salesPrice, qty }, place): OrderedLine => ({
    title,
    picture: imageUrl,
    options: props ?? '',
    price: salesPrice,
    qty,
    promotion: promoType && place === 0 ? { type: promoType, name: promoName ?? '' } : undefined,
  }))

/** Unlike other confirmations, this one leaves the identity rules and the minimum payment to the warehouse's record. */
async function findWarehouseRules(relateIds: string) {
  const { object } = await request.LumoRequest('PRODUCTTK/wareHouse/v1/single', { relateIds }, { login: true })
  // `String` lets a flag arrive as number or text. A missing `object` matches none of them:
  // nothing is required, and the minimum payment is 1.
  return {
    needsCertificate: String(object?.cardno) === '0',
    needsRealName: String(object?.isRealName) === '1',
    needsIdNumber: String(object?.serviceType) === '1',
    fuliFreeMoney: String(object?.isFuliFree) === '1' ? 0 : 1,
  }
}

export async function haveRulesChanged(record: ActivityRecord) {
  const rules = await findWarehouseRules(record.storehouseId)
  // Strict comparison works because the record's rule fields came from the same function.
  return Object.entries(rules).some(([name, value]) => record[name as keyof typeof rules] !== value)
}

async function findStores({ fetchGood, singleCodes }: ActivityOrderConfirm) {
  if (deliveryOf(fetchGood) !== 'point') return {}
  if (singleCodes.includes(',')) return { points: [], noPointsText: '自提一次只能购买一个商品' }
  const search = requestPoints(singleCodes)
  // A search that outlasts the wait counts as no stores, so it can't hold up the confirmation.
  const points = (await waitAtMost(SIDE_CALL_WAIT, search)) ? await search : []
  // Without a list in the record, a tap on the row requests it again.
  return points.length ? { points } : {}
}

export async function confirmActivityOrder(activityOrderId: string): Promise<ActivityRecord> {
  const path = 'ORDERTK/activityOrder/v1/confirmOrder'
  const { object: reply } = await request.LumoRequest(path, { activityOrderId }, { login: true })
  if (!reply) throw new RequestError('访问异常,请重新加载')
  const [rules, stores] = await Promise.all([findWarehouseRules(reply.warehouseId), findStores(reply)])
  // "30%" gives 30, while "30" or null has no sign and gives the default 50.
  const ratio = String(reply.cashBackUserRatio)
  // `blankRecord` goes first, so its values stay wherever `rules` and `stores` bring none.
  return {
    ...blankRecord,
    ...rules,
    ...stores,
    codes: reply.singleCodes,
    qtys: reply.qtys,
    lines: listOf(reply.cartMKTList).flatMap(linesOf),
    warehouseName: reply.warehouseName,
    storehouseId: reply.warehouseId,
    addresses: listOf(reply.memberAddrList).map(withIdNo),
    delivery: deliveryOf(reply.fetchGood),
    store: reply.selfTake,
    goodsTotal: amountOf(reply.salesTotalFee),
    promotion: amountOf(reply.promoFee),
    postage: Decimal.add(amountOf(reply.logisticsFee), amountOf(reply.abroadFee)).toNumber(),
    tax: amountOf(reply.tariffFee),
    payablePoints: amountOf(reply.payableIntegral),
    takesBalance: !!reply.isAllowBalance,
    balance: amountOf(reply.userTotalBalanceCash),
    takesCashBack: Number(reply.isCashBack ?? 0) !== 0,
    cashBackBalanceTotal: amountOf(reply.userTotalCashBackBalance),
    cashBackUserRatio: ratio.includes('%') ? parseFloat(ratio) || 0 : DEFAULT_CASH_BACK_PERCENT,
  }
}
