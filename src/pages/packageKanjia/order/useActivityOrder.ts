import { watch } from 'vue'
import { cashBackGift } from '@/common/order/cashBackGift'
import { useCreation } from '@/common/order/creation'
import { balanceFields, cashBackFields, creditedGuide, deliveryFields } from '@/common/order/fields'
import {
  anyAddress,
  buyerName,
  consigneeCard,
  destination,
  payPassword,
  purchaseNotice,
  servedRegion,
} from '@/common/order/gates'
import { offerAmounts, type OfferAmounts } from '@/common/order/offerAmounts'
import { useOrder } from '@/common/order/useOrder'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, request } from '@/common/server/request'
import type { Query } from '@/host'
import { confirmActivityOrder, haveRulesChanged, type ActivityRecord } from './confirmation'

/** Places the order that a finished bargain or a claimed prize prepared on the server. */
export function useActivityOrder(query: Query) {
  const { activityOrderId = '' } = query
  // A tag in the link is bound to the member by the page entry, and is not sent with the order.
  const guide = () => (query.tag ? undefined : creditedGuide(query))

  const order = useOrder<ActivityRecord, OfferAmounts>({
    confirm: () => confirmActivityOrder(activityOrderId),
    amountsOf: offerAmounts,
    ignoresTopUps: true,
    defaults: ({ points }) => ({ usesBalance: true, point: points?.length === 1 ? points[0] : null }),
    guests: 'send back',
    onShow: followRules,
  })

  /** If the warehouse's rules cannot be read again, the known ones stay. */
  async function followRules(): Promise<void> {
    const record = order.record.value
    const isOutdated = record && (await haveRulesChanged(record).catch(ignoreFailure))
    if (isOutdated && !order.isFrozen.value) await order.load()
  }
  watch(order.record, (record) => record?.noPointsText && showPrompt.LUMOshowToast(record.noPointsText))

  const gift = cashBackGift<ActivityRecord, OfferAmounts>(({ record, amounts }) => ({
    warehouseId: record.storehouseId,
    qtys: record.qtys,
    paymentFee: amounts.price,
    singleCodes: record.codes,
  }))

  const submit = useCreation(order, {
    gates: [
      purchaseNotice,
      servedRegion,
      buyerName,
      consigneeCard(),
      anyAddress,
      payPassword,
      destination(),
      gift.lookUp,
    ],
    create: (shown) =>
      request.LumoRequest(
        'ORDERTK/activityOrder/v1/createOrder',
        {
          activityOrderId,
          // The server wants the address with a pick-up too.
          memberDlvAddressId: shown.choices.address?.recvAddressId,
          paymentFee: shown.amounts.totalPrice,
          ...balanceFields(shown),
          ...deliveryFields(shown),
          ...cashBackFields(shown),
          cashBackFeeGive: gift.amount(),
          guiderCode: guide(),
        },
        { login: true },
      ),
    cashierQuery: { promoType: '01' },
  })

  return { order, guide, submit }
}
