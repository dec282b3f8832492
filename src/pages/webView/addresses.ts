import { parseAddress } from '@/common/links/parseAddress'
import { APP_TYPE } from '@/common/links/webViewLink'
import { getGlobalAPP } from '@/common/storage/globalData'
import { changeUrl } from '@/common/values/secureAddress'
import { settings } from '@settings'

const { webPages, staticHost } = settings

/** Pages that the general container names itself, by a piece of their address. */
export const webTitles = [
  { address: staticHost + 'yx/h5/page/index/alias/topsale', title: '双十一满额返利' },
  { address: staticHost + 'o/2021orv/trial_guidelines/index.html', title: '0元试用指南' },
]

/** Shared links to an article often have more parameters than the article needs. */
function isFollowArticle(address: string) {
  const url = parseAddress(address)
  const article = new URL(webPages.followArticle)
  const isSamePage = url?.origin === article.origin && url.pathname === article.pathname
  return isSamePage && [...article.searchParams].every(([name, value]) => url.searchParams.get(name) === value)
}

/** What the general container loads: the account's article opens only inside WeChat, its guide everywhere. */
export const openableAddress = (url: string) => changeUrl(isFollowArticle(url) ? webPages.followGuide : url)

/** What events call a web page; long addresses keep their end. */
export function webPageContext(address: string) {
  const encoded = encodeURIComponent(address)
  if (address.includes('alias/coupon')) return { type: '优惠券领取H5', value: encoded.slice(-100) }
  const campaign = encoded.indexOf('newdouble')
  if (campaign > 0) return { type: '双十一模版', value: encoded.slice(campaign, campaign + 15) }
  return { type: '其他网页', value: encoded.slice(-100) }
}

const kinds: Record<string, (url: string) => string> = {
  平台资质: () => staticHost + 'o/company_info/index.html?appType=xcx',
  预付卡: () => staticHost + 'yx/H5/StoredCard/index',
  home: (url) => `${changeUrl(url)}?appType=${APP_TYPE}`,
  分享赚钱: () => staticHost + 'yx/H5/Qm/mywallet',
  下载app: () => webPages.appDownload,
  常见问题: () => `${new URL(settings.h5Path).origin}/shop/help/list.html`,
  隐私政策: () => webPages.privacy,
  用户协议: () => webPages.agreement,
  关注公众号: () => webPages.followGuide,
  [`${settings.redPacketPersona}发红包`]: () => webPages.followGuide,
  支付: () => getGlobalAPP().globalData.openPayWebUrl,
  企业微信: () => webPages.wecomService,
}

/** The address behind a kind of page; other kinds show the address that came with them. */
export const addressOfKind = (kind: string, url: string) => (Object.hasOwn(kinds, kind) ? kinds[kind]!(url) : url)

/** Kinds whose page shows the member's own things. */
export const isPersonal = (kind: string) => kind === '预付卡' || kind === '分享赚钱'
