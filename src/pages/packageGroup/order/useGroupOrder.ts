/*
 * Drives the page on which a member confirms and places a group order. The same purchase fields go
 * out twice: to the confirmation, whose reply becomes the record that is shown, and to the
 * creation, joined there by the fields of the shown order. `useCreation` receives the loaded
 * order, the gates, the create call and the pages to go to afterwards. When the confirmation is
 * refused before any record has loaded, the member is asked instead whether to see their group
 * orders or the home page.
 */
import { watch } from 'vue'
import { groupAddress } from '@/common/campaigns/groupOrder'
import { HOME_PAGE, inPlace } from '@/common/links/pageAddresses'
import { schemeHandler } from '@/common/links/schemeHandler'
import { amountsOf } from '@/common/order/choices'
import { useCreation } from '@/common/order/creation'
import { singleOrderFields } from '@/common/order/fields'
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
  type Gate,
} from '@/common/order/gates'
import { singleRecord } from '@/common/order/singleOrder'
import { useOrder } from '@/common/order/useOrder'
import { showPrompt } from '@/common/prompts/showPrompt'
import { getCurPageS } from '@/common/server/pageTrail'
import { request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { textOf } from '@/common/values/sentValues'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import type { Query } from '@/host'
import { settings } from '@settings'
import { groupPage } from '../groupPages'
import { isForNewcomers } from '../join/newcomerGroups'
import { findGroupOrder } from '../orders/groupOrders'

const MY_GROUPS = groupPage('myGroupBuyPage', { isLogin: '1' })

/** Groups for new customers are delivered in the shop's home province only. */
const newcomerRegion: Gate = ({ record, choices: { address } }) => {
  // Gives no text while there is no address or when the title is not that of a newcomer group. The
  // missing address is left to `destination`, the last gate in the list.
  if (!address || !isForNewcomers({ productTitle: record.lines[0]!.title })) return
  const fullAddress = [address.provinceName, address.cityName, address.countyName, address.address].join('')
  return fullAddress.includes(settings.homeProvince) ? undefined : `提示：新人团仅限${settings.homeProvince}地区参与`
}

/** An order that opens a group, or joins that of `groupId`. */
export function useGroupOrder({ ids: groupItemSkuId = '', nums: qty = '1', groupId, tag }: Query) {
  // A function, so the confirmation and the creation each read the member ID at the time of their
  // own call. An empty `groupId` becomes undefined, which is the case of an order that opens a
  // group.
  const purchase = () => ({ groupItemSkuId, memberId: localStore.getMemberID(), qty, groupId: groupId || undefined })

  const order = useOrder({
    async confirm() {
      if (!groupItemSkuId) throw new RequestError('商品不存在或已下架')
      const { object } = await request.LumoRequest('ORDERTK/order/group/confirm', purchase(), { login: true })
      // Not a refusal: the page offers to load it again.
      if (!object?.GroupObject) throw new RequestError('访问异常,请重新加载', undefined, 'no answer')
      const { groupItemSKU, groupItem, groupConfig } = object.GroupObject
      const { productTitle, productImg: picture, salePropsStr, price } = groupItemSKU
      // The quantity is the one from the page's query, "1" if it has none; the other values come
      // from the reply.
      const line = { title: textOf(productTitle), picture, options: textOf(salePropsStr), price, qty }
      const offer = { line, goodsTotal: object.salesTotalFee, isFollow: groupItem?.isFollow }
      return { ...singleRecord(object, offer), groupConfig }
    },
    amountsOf,
    guests: 'send back',
  })

  const submit = useCreation(order, {
    gates: [
      minimumBalance,
      newcomerRegion,
      servedRegion,
      consigneeName,
      buyerName,
      purchaseNotice,
      membersOnly(),
      soldHere,
      consigneeCard('请先完成实名认证！'),
      payPassword,
      destination('请先选择收货地址'),
    ],
    create(shown) {
      const fields = {
        ...purchase(),
        ...singleOrderFields(shown),
        guiderCode: tag || undefined,
        paths: getCurPageS(),
      }
      return request.LumoRequest('ORDERTK/order/group/createOrder', fields, { login: true, loading: true })
    },
    cashierQuery: { isGroup: '1', isLogin: '1' },
    refusalText: '提交订单失败',
    orderList: MY_GROUPS,
    // An order that opened a group had no `groupId` in the query, so the paid order is fetched to
    // find its group. `groupConfigObject` stands after the spread and therefore replaces a value
    // of that name in the fetched order.
    paidPage: async (orderNo, { record }) =>
      groupAddress({ ...(await findGroupOrder(orderNo)), groupConfigObject: record.groupConfig }),
  })

  const { isOnTop } = usePagePresence()
  /** The page loads again when it is shown again. */
  const loaded = new AbortController()
  // The first record aborts the signal for good, and `once` then ends the watcher. The signal is
  // also handed to the question below, which has no point once the order has loaded.
  watch(order.record, () => loaded.abort(), { once: true })

  /**
   * A confirmation is often refused because the member has an order in this group already. The phone's back leads to the
   * page below.
   */
  const offerWayOn = oneAttempt(async ({ leave }) => {
    const wantsOrders = await showPrompt.confirm({
      title: order.problem.value,
      message: '请选择查看订单或者返回首页',
      confirmText: '查看订单',
      cancelText: '返回首页',
      unanswered: null,
      signal: loaded.signal,
    })
    // Null means that neither button was chosen. Going back is right only while this page is on
    // top and still has no order; otherwise it would close another page or a loaded order.
    if (wantsOrders === null) return void (isOnTop() && !loaded.signal.aborted && schemeHandler.navigateBack())
    return leave(() => schemeHandler.gotoPage(wantsOrders ? inPlace(MY_GROUPS) : HOME_PAGE))
  })
  // A failure that is no refusal asks nothing, nor does a failed reload while an earlier record is
  // still there.
  watch(order.status, (status) => status === 'failed' && order.isRefused.value && !order.record.value && offerWayOn())

  return { order, submit }
}
