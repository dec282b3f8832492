import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'
import type { CalculateResult } from './amounts'
import type { OrderChoices } from './choices'
import type { Delivery, OrderRecord } from './record'
import type { Identity } from './useIdentity'

/** An order as it stood on the screen when the shopper tapped: what is checked is what is sent. */
export interface Order<Record extends OrderRecord = OrderRecord, Amounts = CalculateResult> {
  record: Record
  choices: OrderChoices
  delivery: Delivery
  amounts: Amounts
  identity: Identity
}

/**
 * Why an order cannot be placed yet: a text, or a question whose answer helps on. An empty text says nothing,
 * because the page shows the reason.
 */
export type Stop = string | (Parameters<typeof showPrompt.confirm>[0] & { help?: () => unknown })

type AnyOrder = Order<OrderRecord, Partial<CalculateResult>>

export type Gate<Checked = AnyOrder> = (order: Checked) => Stop | undefined | Promise<Stop | undefined>

/** Asks the gates in their order and tells the shopper about the first that stays closed. */
export async function passes<Checked>(order: Checked, gates: readonly Gate<Checked>[]) {
  for (const gate of gates) {
    const stop = await gate(order)
    if (stop === undefined) continue
    if (typeof stop !== 'string') {
      const { help, ...question } = stop
      if (await showPrompt.confirm(question)) help?.()
    } else if (stop) showPrompt.LUMOshowToast(stop)
    return false
  }
  return true
}

const NOT_SERVED = ['台湾', '香港', '澳门']

/** For goods that ask for a payment from the balance. */
export const minimumBalance: Gate = ({ amounts }) =>
  amounts.isGtMiniMumBalance
    ? undefined
    : { message: `该商品限制下单使用余额支付金额最低￥${amounts.miniMumBalance}`, cancelText: '' }

/** Holds for a chosen address even when the order doesn't go there. */
export const servedRegion: Gate = ({ choices }) =>
  NOT_SERVED.includes(choices.address?.provinceName ?? '') ? '该地址无法派送' : undefined

export const consigneeName =
  (chooseOtherAddress: () => void): Gate =>
  ({ choices: { address } }) =>
    address && (address.recvLinkman ?? '').length < 2
      ? {
          message: '收货人至少需要两个字，去重新选择地址？',
          cancelText: '先看看',
          confirmText: '去重选',
          help: chooseOtherAddress,
        }
      : undefined

const UNKNOWN = '网络异常,请重新尝试'

/** What no answer has told yet is asked again. */
export const buyerName: Gate = async ({ identity: { realName, checkBuyer } }) => {
  if (realName.value === 'unknown') await checkBuyer()
  if (realName.value === 'unknown') return UNKNOWN
  return realName.value === 'missing' ? '' : undefined
}

/** Without a `text` the page's own prompt tells it. */
export const consigneeCard =
  (text = ''): Gate =>
  async ({ choices, identity: { certificate, checkConsignee } }) => {
    if (certificate.value === 'unknown') await checkConsignee()
    if (certificate.value === 'unknown') return UNKNOWN
    if (certificate.value === 'missing') return choices.address ? text : '还未填写收货地址哦！'
  }

/**
 * For goods that only some members may buy. `check` rejects when the member isn't one; a refusal with one of these
 * `words` is told by `invite`.
 */
export const membersOf =
  <Checked>(
    isAsked: (order: Checked) => boolean,
    check: () => Promise<unknown>,
    words: string[],
    invite: () => Stop,
  ): Gate<Checked> =>
  async (order) => {
    if (!isAsked(order)) return
    try {
      await check()
    } catch (error) {
      const text = error ? failureText(error) : '查询状态失败,请稍后再试！'
      return words.some((word) => text.includes(word)) ? invite() : text
    }
  }

export const FOLLOW_WORDS = ['未关注', '查询不到', 'client']
export const GUIDE_WORDS = ['未添加企微成员']

export const miniProgramOnly = {
  message: '为了更好的购物体验\n请前往小程序端提交订单',
  confirmText: '知道了',
  cancelText: '',
}

export const purchaseNotice: Gate = ({ choices }) =>
  choices.agreesToNotice ? undefined : '下单前需要同意《用户购买须知》哦！'

/** The order knows where it goes. */
export const destination =
  (noAddress: string): Gate =>
  ({ delivery, choices }) => {
    if (delivery === 'point' && !choices.point) return '必须选择自提点'
    if (delivery === 'home' && !choices.address) return noAddress
  }

export const payPassword: Gate = ({ amounts, choices }) =>
  Number(amounts.balanceMoneyTotal) > 0 && !/^\d{6}$/.test(choices.payPassword)
    ? '请输入正确的6位纯数字密码'
    : undefined
