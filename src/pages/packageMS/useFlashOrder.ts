/*
 * Confirms and places the order for one flash item. `confirm` turns the service's answer into the
 * record that `useOrder` keeps beside the buyer's choices, and `submit` sends `create` with what
 * is shown once the gates let it through. Both requests describe the purchase through
 * `purchase()`.
 */
import { requireRecord } from '@/common/campaigns/flashSale'
import { amountsOf } from '@/common/order/choices'
import { useCreation } from '@/common/order/creation'
import { attributionFields, creditedGuide, singleOrderFields } from '@/common/order/fields'
import {
  buyerName,
  consigneeCard,
  consigneeName,
  destination,
  membersOnly,
  minimumBalance,
  payPassword,
  purchaseNotice,
  servedRegion,
  soldHere,
} from '@/common/order/gates'
import { singleRecord } from '@/common/order/singleOrder'
import { useOrder } from '@/common/order/useOrder'
import { getCurPageS } from '@/common/server/pageTrail'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { Query } from '@/host'

export function useFlashOrder(query: Query) {
  // A link without these values asks for an empty id and one piece.
  const { ids: skuId = '', nums: qty = '1' } = query
  // A function, so that each request reads the member id anew and a login between the two counts.
  const purchase = () => ({ skuId, qty, memberId: localStore.getMemberID() })

  const order = useOrder({
    async confirm() {
      const reply = requireRecord(await request.LumoRequest('ORDERTK/order/flash/confirm', purchase(), { login: true }))
      const { productTitle: title, productImg, salePropsStr, price, flashItem } = reply.flashObject
      // The total is the service's own figure, not `price` times `qty`.
      return singleRecord(reply, {
        line: { title, picture: productImg, options: salePropsStr ?? '', price, qty },
        goodsTotal: reply.salesTotalFee,
        isFollow: flashItem?.isFollow,
        couponsmemberMap: reply.couponsmemberMap,
      })
    },
    amountsOf,
    // The balance is spent only after the buyer switches it on.
    defaults: () => ({ usesBalance: false }),
    guests: 'send back',
  })

  const submit = useCreation(order, {
    gates: [
      minimumBalance,
      servedRegion,
      consigneeName,
      buyerName,
      purchaseNotice,
      membersOnly(),
      soldHere,
      consigneeCard('请先完成实名认证！'),
      payPassword,
      destination('请先选择收货地址！'),
    ],
    // Later entries win, so `guiderCode` and `paths` replace fields of the same name from the
    // spreads.
    create(shown) {
      const fields = {
        ...purchase(),
        ...singleOrderFields(shown),
        ...attributionFields(shown.record.codes),
        guiderCode: creditedGuide(query),
        // This service takes the page trail as a plain text, not as one entry per product.
        paths: getCurPageS(),
      }
      return request.LumoRequest('ORDERTK/order/flash/createOrder', fields, { login: true, loading: true })
    },
    cashierQuery: { isMS: '1', isLogin: '1' },
    usesAttribution: true,
    refusalText: '提交订单异常，请稍后再试！',
  })

  return { order, submit }
}
