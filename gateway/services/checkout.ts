/*
 * Takes a selection of goods from confirmation to a placed order. Every step starts again from the
 * codes and quantities sent: selectionOf merges them, refuses what can't be bought together and
 * prices the rest. Confirming shows lines, postage, coupons and funds; buildShare works out what
 * each warehouse's parcel costs with the member's choices; createOrder computes the bill anew and
 * places it only if the amounts sent agree. Sums stay Decimal until numberOf or text prepares them
 * for a reply or an order.
 */
import { Decimal } from 'decimal.js'
import { settings } from '../../settings'
import type { ConfirmLine } from '../../src/pages/order/calls'
import { memberOf, ok, once, Refusal, type Answers, type Call, type Shop } from '../kit'
import { addressesOf, addressOf, stores } from '../model/addresses'
import {
  BEANS_SHARE,
  billFor,
  byWarehouse,
  cashBackFor,
  floorOf,
  payableOf,
  plainBillFor,
  postageOf,
  sumOf,
  type BillLine,
} from '../model/bill'
import { share, usableCoupons } from '../model/coupons'
import { goodsOf, type Pieces } from '../model/goods'
import { buyerOf, findCard } from '../model/identity'
import type { Member } from '../model/members'
import { placeOrder, type Parcel, type Receiver } from '../model/orders'
import { priceSelection, purchaseProblem, type PricedLine } from '../model/pricing'
import { checkPayPassword, heldBy } from '../model/wallet'
import type { Warehouse } from '../model/warehouses'

type Fields = Record<string, string | undefined>

const JD_SUPPLIER = 'SUP-JD'
const serviceTypes = { domestic: '0', overseas: '1', bonded: '2' }

/** Handed over in a store: one to choose (0), or always the first (2). */
const collected: Record<string, number> = { 行李箱: 0, 戒指: 2 }

/**
 * The mode for delivery to an address, and the fallback when no category asks for collection.
 */
const HOME = 1

function deliveryMode(lines: PricedLine[]) {
  // One line from a warehouse without pick-up is enough to send the whole order home.
  if (!lines.every(({ goods }) => goods.warehouse.allowsPickUp)) return HOME
  // The first line with a listed category decides: a 行李箱 before a 戒指 gives 0, the other way round
  // 2. Mode 0 is a real result, hence the test against undefined and not for truth.
  return lines.map(({ goods }) => collected[goods.category.name]).find((mode) => mode !== undefined) ?? HOME
}

/** The goods of a call: codes and quantities in the same order. */
function piecesOf({ singleCodes = '', qtys = '' }: Fields): Pieces[] {
  // Quantities pair with codes by position, and a code past the end of the list counts as one
  // piece.
  const quantities = qtys.split(',')
  const pieces = new Map<string, number>()
  for (const [index, code] of singleCodes.toUpperCase().split(',').entries()) {
    // Repeated codes add up: "a1,B2,A1" with "1,2,3" gives A1 four pieces and B2 two. Later steps
    // key coupons and postage by code, so each code must occur once.
    pieces.set(code, (pieces.get(code) ?? 0) + Number(quantities[index] ?? 1))
  }
  return Array.from(pieces, ([code, qty]) => ({ code, qty }))
}

function selectionOf(shop: Shop, fields: Fields) {
  const pieces = piecesOf(fields)
  // Compares the merged id, so goods from different warehouses may share an order as long as those
  // warehouses are merged under one id.
  const merged = new Set(pieces.map(({ code }) => goodsOf(shop, code).warehouse.mergedId))
  if (merged.size > 1) throw new Refusal('不同仓库的商品请分开下单')
  // Checked on the merged quantities and before pricing, so splitting one product over several
  // entries doesn't get round a limit.
  const problem = purchaseProblem(shop, pieces)
  if (problem) throw new Refusal(problem)
  return { pieces, selection: priceSelection(shop, pieces) }
}

/**
 * Meant for replies only; calculating on with the result would lose whatever lies beyond two
 * places.
 */
const numberOf = (amount: Decimal) => amount.toDecimalPlaces(2).toNumber()

const warehouseRecord = (warehouse: Warehouse) => ({
  id: warehouse.id,
  serviceType: serviceTypes[warehouse.kind],
  isIntegral: warehouse.takesPoints ? 'Y' : 'N',
  isAllowPutOnSpot: warehouse.allowsPickUp ? 'Y' : 'N',
  isBalance: warehouse.balanceShare ? 1 : 0,
  balanceRatio: warehouse.balanceShare,
  isCouponsBalance: warehouse.goldShare ? 'Y' : 'N',
  couponsBalanceRatio: warehouse.goldShare,
})

/**
 * Tests for undefined, so a threshold of 0 still counts as a rule and is sent as 0 and not as
 * null.
 */
const postageRule = ({ postage }: Warehouse) => ({
  postageAmount: postage.amount,
  isFreeAmount: postage.freeAmount === undefined ? 'N' : 'Y',
  freeAmount: postage.freeAmount ?? null,
  isFreeNumber: postage.freeNumber === undefined ? 'N' : 'Y',
  freeNumber: postage.freeNumber ?? null,
})

/** Postage before coupons and whatever else the member pays with. */
function confirmedPostage(lines: PricedLine[]) {
  // Works out postage per warehouse and spreads it over that warehouse's lines. The Map is keyed
  // by goods code, which is unique because piecesOf has merged repeats.
  return new Map(
    byWarehouse(lines).flatMap(({ warehouse, lines: parcel }) => {
      // Postage is judged on the amount after promotions: lines of 60 with 10 off and of 50 count
      // as 100.
      const amount = Decimal.sum(...parcel.map((line) => line.amount.minus(line.promoDiscount)))
      const pieces = parcel.reduce((sum, { qty }) => sum + qty, 0)
      // Every line has weight 1, so the postage is shared by line, regardless of price or
      // quantity.
      return [
        ...share(
          postageOf(warehouse, amount, pieces),
          new Map(parcel.map(({ goods }) => [goods.code, new Decimal(1)])),
        ),
      ]
    }),
  )
}

/**
 * Gathers all that the confirmation page needs without changing anything: no coupon, balance or
 * stock is touched here.
 */
function confirmOrder(call: Call) {
  const { shop } = call
  const member = memberOf(call)
  const { pieces, selection } = selectionOf(shop, call.fields)
  const { lines } = selection
  const coupons = usableCoupons(shop, member, pieces)
  const ofKind = (kind: string) => coupons.filter(({ coupon }) => coupon.batch.kind === kind)
  // Lists, for one line, the coupons of a kind that cover its code, as coupon number to amount
  // off.
  const countingFor = (kind: string, code: string) =>
    Object.fromEntries(
      ofKind(kind)
        .filter(({ codes }) => codes.includes(code))
        .map(({ coupon }) => [coupon.number, coupon.batch.off]),
    )
  const forOrder = (kind: string) =>
    ofKind(kind).map(({ coupon: { number, batch } }) => ({
      couponsNo: number,
      name: batch.name,
      discount: Number(batch.off),
    }))
  const postage = confirmedPostage(lines)
  // Summed from the shares of the lines, so the total and the lines come from the same figures.
  const postageTotal = Decimal.sum(...postage.values())
  const beans = heldBy(shop, member, 'beans')
  const gold = heldBy(shop, member, 'gold')
  // What the goods cost after promotions but before postage; the limit on beans is taken from this
  // and not from the full total.
  const net = selection.amount.minus(selection.promoDiscount)
  const warehouses = lines.map(({ goods }) => goods.warehouse)
  const fetchGood = deliveryMode(lines)
  // One warehouse that meets the rule makes the answer 'Y' for the whole order.
  const yes = (rule: (warehouse: Warehouse) => boolean) => (warehouses.some(rule) ? 'Y' : 'N')

  // The postage lookup relies on confirmedPostage having covered each priced line, since both work
  // from the same lines.
  const confirmLine = ({ goods, qty, price, amount, promotion, promoDiscount }: PricedLine): ConfirmLine => ({
    singleCode: goods.code,
    title: goods.title,
    mobileImage: goods.pictures,
    salesPrice: Number(price),
    qty,
    singleAttr: goods.options,
    salesPriceTotal: numberOf(amount),
    promoDiscountPriceTotal: numberOf(promoDiscount),
    logisticsFee: numberOf(postage.get(goods.code)!),
    taxFee: 0,
    miniMumBalance: Number(goods.minimumBalance),
    couponMap: countingFor('older', goods.code),
    couponsitemMap: countingFor('goods', goods.code),
    couponsmemberMap: countingFor('member', goods.code),
    storehouseId: goods.warehouse.id,
    supplierId: goods.warehouse.id === settings.jdStorehouseId ? JD_SUPPLIER : goods.maker.name,
    erpCode: goods.code,
    areaStockState: true,
    activityId: promotion?.id ?? null,
    isFollow: 'N',
    isFollowQywx: 'N',
    isSubscribeWxapp: 'N',
    gyCategory: { categoryPathText: goods.category.path.map(({ name }) => name).join(':') },
    warhouse: warehouseRecord(goods.warehouse),
  })

  // Reading the merged warehouse from the first line is enough, because selectionOf has refused a
  // mixture. A store is suggested only for mode 2, where the member has no choice. On-the-spot
  // handover needs the home mode and every warehouse's consent, so it isn't offered for goods that
  // must be collected. The beans limit is the smaller of the beans held and their share of the
  // goods amount.
  return ok({
    confirmProductList: lines.map(confirmLine),
    mergeWareHouseId: warehouses[0]!.mergedId,
    mergeWareHouseName: warehouses[0]!.mergedName,
    salesFeeTotal: numberOf(selection.amount),
    promoFeeTotal: numberOf(selection.promoDiscount),
    logisticsFee: numberOf(postageTotal),
    taxFeeTotal: 0,
    feeTotal: numberOf(net.plus(postageTotal)),
    payableIntegral: 0,
    canUseCoupon: 'Y',
    couponList: ofKind('older').map(({ coupon: { number, batch } }) => ({
      couponNo: number,
      couponDefName: batch.name,
      money: Number(batch.off),
    })),
    couponsOrderItem: forOrder('goods'),
    couponsOrderMember: forOrder('member'),
    couponsBalanceMember: gold.isZero() ? null : { couponsBalance: gold.toNumber() },
    memberAddrList: addressesOf(shop, member.id).toSorted((a, b) => Number(b.isDefault) - Number(a.isDefault)),
    isCardno: yes(({ needsIdCard }) => needsIdCard),
    isRealName: yes(({ needsRealName }) => needsRealName),
    fetchGood,
    selfTake: fetchGood === 2 ? stores[0]! : null,
    isAllowPutOnSpot: fetchGood === HOME && warehouses.every(({ allowsPickUp }) => allowsPickUp) ? 'Y' : 'N',
    jdSupperId: JD_SUPPLIER,
    userTotalBalanceCash: heldBy(shop, member, 'balance').toNumber(),
    isAllowBalance: yes(({ balanceShare }) => balanceShare > 0),
    cashBackBalanceTotal: beans.toNumber(),
    cashBackUserRatio: BEANS_SHARE,
    maxCashBackFeeUser: numberOf(Decimal.min(beans, net.times(BEANS_SHARE))),
    isCashBack: 1,
    fuliFree: floorOf(lines),
    postageMap: Object.fromEntries(warehouses.map((warehouse) => [warehouse.id, postageRule(warehouse)])),
    tag: null,
  })
}

/** The coupons that an order names. */
function couponsOf(shop: Shop, member: Member, pieces: Pieces[], fields: Fields) {
  // Looked up afresh for these pieces, so a coupon that was usable at confirmation but no longer
  // is gets refused and isn't silently dropped.
  const usable = usableCoupons(shop, member, pieces)
  // One coupon of each kind can be named; a missing or empty number means none was chosen.
  return [fields.couponNo, fields.couponsOrderItemNo, fields.couponsOrderMemberNo].flatMap((number) => {
    if (!number) return []
    const found = usable.find(({ coupon }) => coupon.number === number)
    if (!found) throw new Refusal('优惠券已失效，请重新选择')
    return [found.coupon]
  })
}

function receiverOf(shop: Shop, member: Member, lines: PricedLine[], fields: Fields): Receiver {
  // Handover on the spot comes first and needs only a mobile; neither an address nor a store is
  // looked at then.
  if (fields.isUsePutOnSpot === 'Y') {
    if (!fields.onSpotMobile) throw new Refusal('请填写收货人联系方式')
    return { kind: 'spot', mobile: fields.onSpotMobile }
  }
  // The mode is derived from the lines and not taken from the call, so goods that must be
  // collected can't be sent home. Both collecting modes need the number of a known store.
  if (deliveryMode(lines) !== HOME) {
    const point = stores.find(({ selfTakeNo }) => selfTakeNo === fields.selfTakeNo)
    if (!point) throw new Refusal('请选择自提点')
    return { kind: 'store', point }
  }
  const address = addressOf(shop, member.id, fields.memberDlvAddressId)
  // Even one line from a warehouse that needs an ID card requires the receiver's card to be on
  // file for this member.
  if (lines.some(({ goods }) => goods.warehouse.needsIdCard) && !findCard(shop, member.id, address.idCard)) {
    throw new Refusal('收货人身份证未认证，请先上传身份证')
  }
  // A copy, so that replacing a field of the saved address later leaves the order's receiver as it
  // was.
  return { kind: 'home', address: { ...address } }
}

/**
 * A missing or empty amount counts as zero, and the comparison is by value: "10.0" equals 10.00.
 */
const isSame = (sent: string | undefined, own: Decimal) => new Decimal(sent || 0).eq(own)

/**
 * The leading 0 gives Decimal.sum an argument even for an empty list, which then reads "0.00".
 */
const text = (amounts: Decimal[]) => Decimal.sum(0, ...amounts).toFixed(2)

/**
 * Freezes one warehouse's share of the bill as text with two places. Each total is summed from the
 * exact line values and rounded once at the end.
 */
function parcelOf({ warehouse, lines }: { warehouse: Warehouse; lines: BillLine[] }): Parcel {
  return {
    warehouse,
    lines: lines.map(({ goods, qty, price, amount, off }) => ({
      goods,
      qty,
      price,
      amount: amount.toFixed(2),
      gold: off.gold.toFixed(2),
    })),
    amounts: {
      goods: text(lines.map(({ amount }) => amount)),
      postage: text(lines.map(({ postage }) => postage)),
      tax: text(lines.map(({ tax }) => tax)),
      promotion: text(lines.map(({ off }) => off.promotion)),
      older: text(lines.map(({ off }) => off.older)),
      coupons: text(lines.map(({ off }) => off.coupons)),
      gold: text(lines.map(({ off }) => off.gold)),
      beans: text(lines.map(({ off }) => off.beans)),
      balance: text(lines.map(({ off }) => off.balance)),
      payable: payableOf(lines).toFixed(2),
    },
  }
}

const answers: Answers = {
  'ORDERTK/order/v2/confirmOrder': confirmOrder,

  'PRODUCTTK/single/v2/getCashBackGive': ({ fields }) => ok(cashBackFor(fields.paymentFee)),

  'ORDERTK/order/v2/buildShare'(call) {
    const { shop, fields } = call
    const member = memberOf(call)
    const { pieces, selection } = selectionOf(shop, fields)
    // The beans and balance fields act as switches here: any amount above zero means yes, and the
    // bill decides how much is used. A missing field becomes NaN, which isn't above zero, so it
    // means no.
    const bill = billFor(shop, member, selection, {
      coupons: couponsOf(shop, member, pieces, fields),
      usesBeans: Number(fields.cashBackFeeUser) > 0,
      // It isn't told; most members use it.
      usesGold: true,
      usesBalance: Number(fields.balanceValue) > 0,
    })
    // One entry per warehouse id, holding what remains to be paid for that parcel.
    const parcels = byWarehouse(bill.lines).map((parcel) => [
      parcel.warehouse.id,
      { paymentFee: numberOf(payableOf(parcel.lines)) },
    ])
    return ok(Object.fromEntries(parcels))
  },

  'ORDERTK/order/v2/createOrder': once((call) => {
    // The checks run before placeOrder, so a refused call leaves no order behind.
    const { shop, fields } = call
    const member = memberOf(call)
    const { pieces, selection } = selectionOf(shop, fields)
    const coupons = couponsOf(shop, member, pieces, fields)
    const usesBalance = Number(fields.balanceValue) > 0
    // The real-name rule concerns the buyer, unlike the ID card rule in receiverOf, which concerns
    // the receiver.
    if (selection.lines.some(({ goods }) => goods.warehouse.needsRealName) && !buyerOf(shop, member.id)) {
      throw new Refusal('请先完成实名认证')
    }
    const receiver = receiverOf(shop, member, selection.lines, fields)
    // The password is asked for only when balance is to be spent.
    if (usesBalance) checkPayPassword(shop, member, fields.payPassword)

    // Only the smaller checkout names no postage.
    const count = fields.logisticsFee === undefined ? plainBillFor : billFor
    // Only the choices are passed on; the amounts sent by the page play no part in the bill and
    // are compared with it afterwards.
    const bill = count(shop, member, selection, {
      coupons,
      usesBeans: fields.fdswitch === 'true',
      usesGold: Number(fields.couponsBalance) > 0,
      usesBalance,
    })
    const payable = payableOf(bill.lines)
    // All four amounts must match, so a price, promotion or balance that changed since
    // confirmation stops the order: 90 sent against 89.99 payable is refused.
    const isAgreed =
      isSame(fields.paymentFee, payable) &&
      isSame(fields.balanceValue, sumOf(bill, 'balance')) &&
      isSame(fields.cashBackFeeUser, sumOf(bill, 'beans')) &&
      isSame(fields.couponsBalance, sumOf(bill, 'gold'))
    if (!isAgreed) throw new Refusal('订单金额有变动，请返回后重新下单')
    // Comes after the comparison, so a member with outdated amounts is told to start again before
    // hearing about the minimum balance.
    if (!bill.isMinimumMet) throw new Refusal('余额支付金额不足')

    const parcels = byWarehouse(bill.lines).map(parcelOf)
    // All parcels go into one order, and the fee returned is the total over them.
    const { orderNo } = placeOrder(shop, member, { parcels, receiver, coupons, guiderCode: fields.guiderCode })
    return ok({ orderNo, paymentFee: numberOf(payable) })
  }),
}

export default answers
