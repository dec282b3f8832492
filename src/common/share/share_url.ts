import { HOME_PAGE } from '@/common/links/pageAddresses'
import { browserForm } from '@/common/links/parseAddress'
import { localStore } from '@/common/storage/localStore'
import { host, writeQuery } from '@/host'
import { settings } from '@settings'

const QR_SERVICE = 'WxAppCode/uniappShowCreatedQRCodeByUrlAndTag'

const webRoot = () => localStore.getDomainNameAddress()
const route = () => host.pages.at(-1)?.route ?? ''

/** The top page with a query and, always last, the sharer's own guide tag. */
const pageWith = (query: string | undefined, more = '') =>
  `${route()}?${query ? query + '&' : ''}${more}tag=${localStore.getLumo_my_tag()}`

export const qrPicture = (service: string, path: string) =>
  `${service}${QR_SERVICE}?qrcode_url=${encodeURIComponent(path)}&ot=WXAPPCodeShare&on=WXAPPCodeShare`

/** The QR code of a ready-made poster. The service adds the separate `tag` to the link's query. */
export function materialQrPicture(link: string) {
  const query = writeQuery({ qrcode_url: link, tag: localStore.getLumo_my_tag() || undefined })
  return `${settings.apiHost}DEDEDI/api/${QR_SERVICE}?${query}`
}

/** The path in a poster's QR code: the poster's own link if it points into this client, otherwise the top page. */
function posterPath(address = '', query: string) {
  const root = webRoot()
  const link = address.includes(root) ? address : browserForm(address)
  if (link === root) return HOME_PAGE
  const tag = `tag=${localStore.getLumo_my_tag()}`
  if (!link.includes(root)) return `${route()}?${query}&${tag}`
  const path = link.replace(root, '')
  return `/${path}${path.includes('?') ? '&' : '?'}${tag}`
}

/** Share URLs of the top page. Pass the query encoded, without a leading "?". */
export const share_url = {
  /** For a mini program card. */
  get_MP_WEIXIN_path: (query?: string) => '/' + pageWith(query),
  get_share_url: (query?: string) => webRoot() + pageWith(query, 'source=url_link_share&'),
  get_share_image_url: (query?: string) => webRoot() + pageWith(query, 'source=Share_image&'),
  /** Image URL of a QR code for the top page. */
  get_QRCode_imageurl: (query?: string) => qrPicture(settings.cmsAdminHost, pageWith(query)),
  get_QRCode_imageurl_link: (link: string | undefined, query = '') =>
    qrPicture(settings.apiHost + 'DEDEDI/api/', posterPath(link, query)),
  /** The URL with which the previous page was opened. */
  getshare_urlfullPath: () => host.pages.at(-2)?.address ?? '',
  sum_str_22: shortTitle,
}

/** A character's width, where a Chinese character is 1. */
function widthOf(character: string) {
  if (character === ' ' || /[\u4e00-\u9fa5\uff00-\uffff]/.test(character)) return 1
  return character <= '\u00ff' ? 0.5 : 0
}

/** Cuts a title that is wider than 22 Chinese characters. */
function shortTitle(title: string) {
  if (title.length <= 22) return title
  let width = 0
  let cut = 0
  for (let place = 0; place < title.length; place++) {
    if (width === 20.5 || width === 21) cut = place
    width += widthOf(title[place]!)
  }
  return width <= 22 ? title : title.slice(0, cut) + '...'
}
