import { followGuidePage } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { systemStore } from '@/store/system'
import type { OrderAmounts, OrderRecord } from './record'
import type { Order } from './useOrder'

/**
 * Why an order cannot be placed yet: a toast text, or a dialog whose confirm button runs `help`. An empty text stops
 * silently, because the page already shows the reason. The page stays frozen while a toast's `next` runs.
 */
type Stop =
  | string
  | { toast: string; next: () => Promise<unknown> }
  | (Parameters<typeof showPrompt.confirm>[0] & { help?: () => unknown })

/** Resolves to nothing when the order may pass. */
export type Gate<Confirmed extends OrderRecord = OrderRecord, Amounts extends OrderAmounts = OrderAmounts> = (
  order: Order<Confirmed, Amounts>,
) => Stop | undefined | Promise<Stop | undefined>

export async function explain(stop: Stop) {
  if (typeof stop === 'string') {
    if (stop) showPrompt.LUMOshowToast(stop)
  } else if ('next' in stop) {
    showPrompt.LUMOshowToast(stop.toast)
    await stop.next()
  } else {
    const { help, ...question } = stop
    if (await showPrompt.confirm(question)) help?.()
  }
}

const NOT_SERVED = ['台湾', '香港', '澳门']
const UNKNOWN = '网络异常,请重新尝试'
export const NO_ADDRESS = '还未填写收货地址哦！'
const NO_STORE = '必须选择自提点'

/** For products that require a minimum payment from the balance. */
export const minimumBalance: Gate = ({ amounts }) =>
  amounts.isGtMiniMumBalance === false
    ? { message: `该商品限制下单使用余额支付金额最低￥${amounts.miniMumBalance}`, cancelText: '' }
    : undefined

/** Applies to any chosen address, even for a pick-up. The province's name may be short or full, such as 台湾省. */
export const servedRegion: Gate = ({ choices }) =>
  NOT_SERVED.some((region) => choices.address?.provinceName?.startsWith(region)) ? '该地址无法派送' : undefined

export const consigneeName: Gate = ({ choices: { address }, openAddressBook }) =>
  address && address.recvLinkman.length < 2
    ? {
        message: '收货人至少需要两个字，去重新选择地址？',
        cancelText: '先看看',
        confirmText: '去重选',
        help: openAddressBook,
      }
    : undefined

/** For orders that need an address whatever their delivery. A pick-up shows no address card, so it gets a dialog. */
const addressOrSay =
  (text: string): Gate =>
  ({ choices, delivery, openAddressBook }) => {
    if (choices.address) return
    return delivery === 'home' ? text : { message: text, confirmText: '去填写', help: openAddressBook }
  }
export const anyAddress = addressOrSay(NO_ADDRESS)

export const buyerName: Gate = async ({ identity: { realName, settleBuyer } }) => {
  if (realName.value === 'unknown') await settleBuyer()
  if (realName.value === 'unknown') return UNKNOWN
  return realName.value === 'missing' ? '' : undefined
}

/** Without a `text` a missing address is named, and a missing ID card only by the prompt above the submit bar. */
export const consigneeCard =
  (text = ''): Gate =>
  async (order) => {
    const { certificate, settleConsignee, isMismatchOpen } = order.identity
    if (certificate.value === 'unknown') await settleConsignee()
    // The shopper answers the dialog first; the next tap passes.
    if (isMismatchOpen.value) return ''
    if (certificate.value === 'unknown') return UNKNOWN
    if (certificate.value === 'missing') return (await addressOrSay(text || NO_ADDRESS)(order)) ?? text
  }

/** The first gate of every order; `useCreation` adds it. */
export const inStock: Gate = async (order) => {
  const { stock, checkStock } = order.regional
  if (stock.value === 'unknown') await checkStock()
  if (stock.value !== 'fine') return (await anyAddress(order)) ?? ''
}

/**
 * For products that are only for followers of the official account or members with a guide. They see the QR code to
 * scan; `followInvitation` replaces the official account's code.
 */
export const membersOnly =
  (followInvitation?: Stop): Gate =>
  async ({ record: { asks }, membership: { passes, prompt } }) => {
    if (await passes({ follow: asks.follow, guideCount: asks.guide })) return
    if (!followInvitation || prompt.value !== 'follow') return ''
    prompt.value = undefined
    return followInvitation
  }

/** For `membersOnly`: a dialog that leads to the follow page. */
export const FOLLOW_INVITATION: Stop = {
  message: '您还未关注禾岚栖町公众号\n请关注禾岚栖町公众号并点击激活资格',
  help: () => schemeHandler.gotoPage(followGuidePage()),
}

export const MINI_PROGRAM_TEXT = '为了更好的购物体验\n请前往小程序端提交订单'
export const MINI_PROGRAM_DIALOG = { message: MINI_PROGRAM_TEXT, confirmText: '知道了', cancelText: '' }

export const soldHere: Gate = ({ record, isMiniProgramOffered }) => {
  if (!record.asks.miniProgram) return
  isMiniProgramOffered.value = systemStore.state.h5WxEnv
  return isMiniProgramOffered.value ? '' : MINI_PROGRAM_DIALOG
}

export const purchaseNotice: Gate = ({ choices }) =>
  choices.agreesToNotice ? undefined : '下单前需要同意《用户购买须知》哦！'

/** Requires an address for home delivery, a store for a pick-up and a contact number for one on the spot. */
export const destination =
  (noAddress = NO_ADDRESS): Gate =>
  ({ record, delivery, choices, openPoints }) => {
    if (record.delivery === 'point' && !choices.point) {
      // On-spot pick-up hides the row that leads to the stores.
      return delivery === 'spot' ? { message: NO_STORE, confirmText: '去选择', help: openPoints } : NO_STORE
    }
    if (delivery === 'spot' && !choices.spotMobile) return '请输入正确的手机号'
    if (delivery === 'home' && !choices.address) return noAddress
  }

export const payPassword: Gate = ({ amounts, choices }) =>
  Number(amounts.balanceMoneyTotal) > 0 && !/^\d{6}$/.test(choices.payPassword)
    ? '请输入正确的6位纯数字密码'
    : undefined
