import { share_url } from '@/common/share/share_url'
import { localStore } from '@/common/storage/localStore'
import { writeQuery } from '@/host'
import { settings } from '@settings'

const tag = () => localStore.getLumo_my_tag()

/** A product is shared with a link to its own page, whichever page opened the sheet. */
const goodsPages: Record<string, ((id: string, activity: string) => string) | undefined> = {
  商品详情: (id) => `goodsDetails/goodsDetailsPages?code=${id}`,
  团购商品详情: (id) => `packageGroup/pages/groupGoodsDetailPage?groupItemSkuId=${id}`,
  秒杀详情: (id, activity) => `packageMS/pages/msDetailPage?c=${id}&type=${activity}`,
}

/** Undefined for share types that use the link of the current page. */
export function cardLink(share_type: string, id: string, activity = '') {
  const page = id && goodsPages[share_type]?.(encodeURIComponent(id), encodeURIComponent(activity))
  return page ? `${settings.h5Path}/pages/${page}&source=url_link_share_app&tag=${tag()}` : undefined
}

/** WeChat needs a small image from the shop's web host. */
export const cardPicture = (address = settings.memberImage) =>
  address.replace(settings.imageRoot, settings.imageProxyRoot) + localStore.getalicompress()

export interface PageParams {
  path: string
  [key: string]: string | number | undefined
}

/** The page's query without the parameters that record how the visitor arrived. */
export const queryOf = (params: PageParams) =>
  writeQuery(
    Object.fromEntries(
      Object.entries(params).filter(([key, value]) => !['path', 'source'].includes(key) && value !== ''),
    ),
  )

/** The card's link on a page that is not about one product. */
export const pageLink = (params: PageParams, link = share_url.get_share_url(queryOf(params))) =>
  `${link}&source=url_link_share_app`

/** The link in a poster's QR code. */
export function posterLink(params: PageParams) {
  const query = [queryOf(params), 'source=Share_image', tag() && `tag=${tag()}`].filter(Boolean).join('&')
  return `${settings.h5Path}/${params.path.replace(/^\//, '')}?${query}`
}
