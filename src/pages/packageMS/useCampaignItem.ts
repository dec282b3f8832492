/*
 * Finds the item on sale, loads its detail and starts its purchase. `findOffer` makes two requests
 * in turn, `onLoaded` stores and titles the result, and `buy` works from the loaded offer, so it
 * does nothing before a load has succeeded.
 */
import type { FlashGoods } from '@/common/campaigns/calls'
import { requireRecord } from '@/common/campaigns/flashSale'
import { requireLogin } from '@/common/member/loginRequest'
import { newsSubscription38 } from '@/common/member/newsSubscription'
import { useLoading } from '@/common/page/loading'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { pictureAt } from '@/common/values/pictureSize'
import { host, usePage } from '@/host'
import { settings } from '@settings'
import { useFlashPurchase, verifyConfirm } from './purchase'

/** Stores the records through which product lists show the item and lead here. */
function set_array38(item: FlashGoods) {
  localStore.setLumo_ms38_mslist({ ...item, sourceAreaName: 'ms38list' })
  // The spread keeps what the record already holds, and the fields after it replace their older
  // values.
  localStore.setLumo_ms38_details({
    ...newsSubscription38.get_array38(),
    salesPrice: item.price,
    materTitle: item.productTitle,
    originPrice: item.originPrice,
    picUrl: item.productImg,
    img_url: pictureAt(item.productImg),
  })
}

/** Without an answer that names an item, the page sells the built-in one. */
async function findOffer() {
  // A failure here counts as no item, unlike one of the detail request below, which fails the
  // whole load.
  const reply = await request.LumoRequest('MS/flash/topic/getValidItem', {}).catch(ignoreFailure)
  const [item] = listOf(listOf(reply?.object?.flashList)[0]?.itemList)
  const id = item?.defaultSkuId ?? settings.campaignSkuId
  return { id, item, detail: requireRecord(await request.LumoRequest('MS/flash/sku/getDetail', { id })) }
}

/** The one flash item of the "38" campaign. */
export function useCampaignItem() {
  const page = usePage()
  const offer = useLoading(findOffer, {
    onLoaded({ item, detail }) {
      // The built-in item comes without such a record, so nothing is stored for it.
      if (item) set_array38(item)
      host.setTitle(page, detail.productTitle)
    },
  })

  const buy = useFlashPurchase(async ({ whileOpen }) => {
    if (!offer.data.value || !requireLogin()) return
    const { id, detail } = offer.data.value
    const qualification = { itemId: id, memberId: localStore.getMemberID() }
    // Nobody waits for this request and its failure is ignored; whether the purchase goes on
    // depends on `verifyConfirm` alone.
    request.LumoRequest('MS/flash/competence/add', qualification).catch(ignoreFailure)
    // Returning nothing ends the purchase without an order.
    if (!(await whileOpen(verifyConfirm(id)))) return
    return { skuId: id, singleCode: detail.singleCode, topicTitle: detail.flashTopic?.title }
  })

  return { offer, buy }
}
