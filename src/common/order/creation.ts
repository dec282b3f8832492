import { oneAttempt } from '@/common/base/oneAttempt'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { getCurPageS } from '@/common/server/pageTrail'
import { failureText, RequestError } from '@/common/server/request'
import { md5 } from '@/common/server/signing'
import { localStore } from '@/common/storage/localStore'
import { readRecord } from '@/common/storage/store'
import { host, onShow } from '@/host'
import type { CalculateResult } from './amounts'
import { passes, type Gate, type Order } from './gates'
import type { OrderRecord } from './record'

type AnyOrder = Order<OrderRecord, Pick<CalculateResult, 'balanceMoneyTotal' | 'totalPrice'>>

/** Where the order goes, under the names that all creation calls share. */
export function deliveryFields({ delivery, record, choices }: Pick<AnyOrder, 'delivery' | 'record' | 'choices'>) {
  if (delivery === 'spot') return { isUsePutOnSpot: 'Y' as const, onSpotMobile: choices.spotMobile }
  if (delivery === 'fixed' && record.store) {
    const { selfTakeNo, selfTakeStoreName, selfTakeAddress, selfTakeTel } = record.store
    return { selfTakeNo, selfTakeStoreName, selfTakeAddress, selfTakeTel }
  }
  if (delivery === 'point' && choices.point) {
    const { selfTakeNo, selfTakeStoreName } = choices.point
    return { selfTakeNo, selfTakeStoreName }
  }
  return { memberDlvAddressId: choices.address?.recvAddressId }
}

/** What the balance pays, with the password for it. */
export const balanceFields = ({ amounts, choices }: Pick<AnyOrder, 'amounts' | 'choices'>) =>
  Number(amounts.balanceMoneyTotal) > 0
    ? { balanceValue: amounts.balanceMoneyTotal, payPassword: md5(choices.payPassword) }
    : {}

const HAND_OFF = 'thirdPartyInfo'

type HandOff = Record<string, { thirdPartyFlow?: string; thirdPartyObjectId?: string; cpages?: string }>

/** Which pages and campaigns sold the goods, as their pages left it. What other goods left is none of this order's. */
export function attributionFields(codes: string) {
  const ordered = codes.split(',')
  const sold = Object.entries(readRecord<HandOff>(HAND_OFF) ?? {}).filter(([code]) => ordered.includes(code))
  if (!sold.length) return {}
  const ownStep = getCurPageS().split(',').at(-1)
  return {
    thirdPartyInfo: JSON.stringify(
      sold.map(([singleCode, entry]) => ({
        singleCode,
        thirdPartyFlow: entry?.thirdPartyFlow ?? '',
        thirdPartyObjectId: entry?.thirdPartyObjectId ?? '',
      })),
    ),
    paths: JSON.stringify(
      sold.map(([singleCode, entry]) => ({ singleCode, paths: entry?.cpages ? `${entry.cpages},${ownStep}` : '' })),
    ),
  }
}

interface Creation<Placed extends AnyOrder> {
  /** The order as the screen shows it; nothing while there is none. */
  current: () => Placed | undefined
  gates: readonly Gate<Placed>[]
  /** Resolves to the cashier's page for the new order. */
  create: (order: Placed) => Promise<string>
  /** Where an order without an answer can be looked for. */
  unpaidOrders?: string
  /** Where the shopper goes when nothing is left to pay. */
  paidOrders?: string
}

/**
 * Places one order for any number of taps. The cashier takes the page's place, so that nobody comes back to an order
 * that exists already.
 */
export function useCreation<Placed extends AnyOrder>({
  current,
  gates,
  create,
  unpaidOrders = '/pages/order/showOrder?orderStatus=1&isLogin=1',
  paidOrders = '/pages/order/showOrder?type=2&isLogin=1',
}: Creation<Placed>) {
  let isUnanswered = false

  const submit = oneAttempt(async () => {
    const order = current()
    if (!order || !(await passes(order, gates))) return
    let cashier
    try {
      cashier = await create(order)
    } catch (error) {
      showPrompt.LUMOshowToast(failureText(error))
      if (!(error as RequestError).isNetworkFailure) return
      // The order may exist: a second one is not placed before the shopper has looked.
      isUnanswered = await host.push(unpaidOrders)
      return isUnanswered && oneAttempt.done
    }
    localStore.removeStorageSync(HAND_OFF)
    const isPaid = Number(order.amounts.totalPrice) === 0
    if (isPaid) showPrompt.LUMOshowToast('支付成功!')
    schemeHandler.gotoPage(`${isPaid ? paidOrders : cashier}&jump=redirectTo`)
    return oneAttempt.done
  })

  onShow(() => {
    if (isUnanswered) submit.reopen()
    isUnanswered = false
  })

  return submit
}
