/*
 * Sells one product for points plus cash. The confirmation becomes a record with a single line and
 * the points due; its arrival triggers the lookup of the member's points, and the first gate
 * compares the two. Once the gates let the order through, create sends the same offer fields as
 * the confirmation, together with the amounts and the delivery.
 */
import { watch } from 'vue'
import { useCreation } from '@/common/order/creation'
import { attributionFields, balanceFields, creditedGuide, deliveryFields } from '@/common/order/fields'
import {
  buyerName,
  consigneeCard,
  consigneeName,
  destination,
  FOLLOW_INVITATION,
  membersOnly,
  payPassword,
  purchaseNotice,
  servedRegion,
  type Gate,
} from '@/common/order/gates'
import { offerAmounts } from '@/common/order/offerAmounts'
import { singleRecord } from '@/common/order/singleOrder'
import { useOrder } from '@/common/order/useOrder'
import { getCurPageS } from '@/common/server/pageTrail'
import { request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { amountOf } from '@/common/values/sentValues'
import type { Query } from '@/host'
import { useMemberPoints } from './useMemberPoints'

/**
 * Shared by the confirmation and the creation, so both name the same product, quantity and list.
 * The member ID is read from storage at each call.
 */
const offerFields = ({ ids = '', nums = '1', listId = '' }: Query) => ({
  singleCode: ids,
  memberId: localStore.getMemberID(),
  qty: nums,
  listId,
})

async function confirmPointsOrder(query: Query) {
  const fields = offerFields(query)
  const { object } = await request.LumoRequest('ORDERTK/order/integral/confirm', fields, { login: true })
  // A reply without an item can't be priced, so loading fails here instead of producing a record
  // without a price or points.
  if (!object?.item) throw new RequestError('访问异常,请重新加载')
  const { single, item, isFollow } = object
  // Neither the points nor the price is multiplied by the quantity here; both are used as the
  // totals the server sent.
  const pointsDue = amountOf(item.integral)
  const line = {
    title: single.title,
    picture: single.mobileImage?.[0] ?? '',
    options: single.salePropsStr ?? '',
    price: item.price,
    points: pointsDue,
    qty: fields.qty,
  }
  // The later keys win over those of singleRecord, so cash back is off whatever the reply says.
  const record = singleRecord(object, { line, goodsTotal: item.price })
  return { ...record, asks: { follow: isFollow === 'Y' }, takesCashBack: false, pointsDue }
}

type PointsRecord = Awaited<ReturnType<typeof confirmPointsOrder>>

/** Orders one product for points plus a cash price. Only the balance may pay a part of the cash. */
export function usePointsOrder(query: Query) {
  const order = useOrder({
    confirm: () => confirmPointsOrder(query),
    amountsOf: (record: PointsRecord, choices) => offerAmounts(record, choices),
    ignoresTopUps: true,
    // The balance is used only after the member switches it on.
    defaults: () => ({ usesBalance: false }),
    guests: 'send back',
  })
  const { points, lookUp } = useMemberPoints()
  // The watcher doesn't run at once, so the points are first looked up when a record arrives, and
  // again with each newly loaded record.
  watch(order.record, lookUp)

  /** Points that aren't known yet don't count. */
  const enoughPoints: Gate<PointsRecord> = ({ record: { pointsDue } }) =>
    typeof points.value === 'number' && points.value >= pointsDue
      ? undefined
      : { title: '积分不足提醒', message: `该商品需要${pointsDue}积分！`, cancelText: '' }

  // The points gate is listed first, so a member with 399 of 400 points hears of that before being
  // asked for a name, a password or an address.
  const submit = useCreation(order, {
    gates: [
      enoughPoints,
      servedRegion,
      consigneeName,
      buyerName,
      purchaseNotice,
      membersOnly(FOLLOW_INVITATION),
      consigneeCard('请先完成实名认证！'),
      payPassword,
      destination('请先选择收货地址！'),
    ],
    // paymentFee includes the postage and payableFee doesn't: goods for 3.45 with 10 postage send
    // 13.45, 3.45 and 10. Of the attribution fields only thirdPartyInfo is sent.
    create: (shown) =>
      request.LumoRequest(
        'ORDERTK/order/integral/createOrder',
        {
          ...offerFields(query),
          paymentFee: shown.amounts.totalPrice,
          payableFee: shown.record.goodsTotal,
          thirdPartyInfo: attributionFields(shown.record.codes).thirdPartyInfo,
          ...balanceFields(shown),
          ...deliveryFields(shown),
          logisticsFee: shown.record.postage,
          fdswitch: true,
          guiderCode: creditedGuide(query),
          paths: getCurPageS() || undefined,
        },
        { login: true },
      ),
    cashierQuery: { isMS: '1' },
    usesAttribution: true,
    refusalText: '提交订单异常，请稍后再试！',
  })

  return { order, points, lookUpPoints: lookUp, submit }
}
