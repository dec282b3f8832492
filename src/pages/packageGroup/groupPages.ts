import { rememberGoods } from '@/common/goods/knownGoods'
import { schemeHandler } from '@/common/links/schemeHandler'
import { pictureAt } from '@/common/values/pictureSize'
import { host, idle, writeQuery } from '@/host'

/** The address of a page in this folder. */
export function groupPage(name: string, query: Parameters<typeof writeQuery>[0] = {}) {
  return [`/pages/packageGroup/pages/${name}`, writeQuery(query)].filter(Boolean).join('?')
}

interface ShownItem {
  defaultSkuId: string
  productTitle: string
  productImg: string
  minPrice: number
}

/** Opens an item's page, which shows the tapped picture, title and price until its own reply arrives. */
export function openGroupItem(item: ShownItem, { isPrivate = false, offersGroups = true }) {
  const { defaultSkuId: groupItemSkuId, productTitle: title, productImg, minPrice: price } = item
  rememberGoods({ code: String(groupItemSkuId), title, picture: pictureAt(productImg), price })
  const name = isPrivate ? 'privateGroupGoodsDetailPage' : 'groupGoodsDetailPage'
  schemeHandler.gotoPage(groupPage(name, { groupItemSkuId, show_offered: offersGroups ? undefined : 'no' }))
}

/** So that the first tap on an item needn't wait for the page's code. After a failure that tap fetches it again. */
export const prefetchItemPage = () =>
  void idle().then(() => host.prefetch('pages/packageGroup/pages/groupGoodsDetailPage').catch(() => {}))
