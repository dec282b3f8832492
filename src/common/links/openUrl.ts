/*
 * Resolves a link to a target and then acts on it. targetOf only decides and has no side effects,
 * so its rules can be tested without navigation; open does the rest. Links of the shop's own
 * scheme go through the table of actions, web addresses through the rules in webAddress, and what
 * remains is taken as a page path. An empty page address stands for "nothing to open" throughout
 * and ends as undefined.
 */
import { showText } from '@/common/prompts/toast'
import { parseQueryString } from '@/common/values/formatString'
import { decodeOnce } from '@/host'
import { platform } from '@/platform'
import { settings } from '@settings'
import { HOME_PAGE } from './pageAddresses'
import { browserForm } from './parseAddress'
import { schemeHandler } from './schemeHandler'
import { pageOfJump, pageOfSite, pageOfWebAddress } from './webAddress'

/** A link's target; none for links that this client doesn't support. */
type Target =
  | { page: string }
  /** A page of the shop's mini program, by its app id or by the launch id that an app uses. */
  | { miniProgram: string; id: string }
  | { text: string }
  | undefined

/**
 * Scheme links must name this host too; with another one they match none of the prefixes below.
 */
const { origin, host } = new URL(settings.h5Path)
const SCHEME = 'ruzeruzor'
const ACTIONS = `${SCHEME}://${host}/`
/**
 * Holds the http form of each root as well. Both spellings of h5Path are needed, since a parsed
 * address gets a final slash only when it has no path.
 */
const ROOTS = new Set(
  [settings.h5Path, settings.h5Path + '/', origin + '/'].flatMap((root) => [root, root.replace('https:', 'http:')]),
)

const page = (address: string): Target => (address ? { page: address } : undefined)

/** Pages that moved: links to their old paths are still around. */
const movedPage = (path: string) =>
  path
    .replace(/\/?pages\/packageMS\/pages\/msIndex(?!Page)/, '/pages/packageMS/pages/msIndexPage')
    .replace(/\/?pages\/packageGroup\/pages\/groupBuyIndex/, '/pages/packageGroup/pages/groupListPage')

/**
 * Gives "" for a missing parameter, never undefined, and leaves values encoded as in the link.
 * They can therefore be put into a new query without encoding them again.
 */
type Value = (name: string) => string

const GROUP = '/pages/packageGroup/pages/'

/** Builds an address from the values that are present, plus the guide tag. */
function withValues(path: string, values: Record<string, string>, tag: string) {
  // Drops empty values: code=9 with an empty qtys and no tag leads to ids=9&nums=1&isLogin=1.
  const pairs = Object.entries({ ...values, tag }).filter(([, value]) => value)
  return page(path + (pairs.length ? '?' : '') + pairs.map((pair) => pair.join('=')).join('&'))
}

/**
 * Decoding comes first, because movedPage looks for slashes, which are still %2F in the link.
 */
const openPath = (value: Value) => page(movedPage(decodeOnce(value('path'))))
const orderPage = (value: Value) =>
  page(`/pages/order/createOrder?codes=${value('code')}&qty=${value('qtys')}&countryType=1`)
const loginPage = (value: Value) => page(`/pages/login/verificationCodePages?tag=${value('tag')}`)

/** Actions of links `…/native?name=…`; the names of older clients that are missing here do nothing. */
const actions: Record<string, (value: Value) => Target> = {
  // Other parameters, such as tag and noshare, are not passed on.
  callNativeGoodsDetails(value) {
    const points = value('showIntegral')
    return page(`/pages/goodsDetails/goodsDetailsPages?code=${value('code')}${points && `&showIntegral=${points}`}`)
  },
  callNativeNewGroup: (value) => withValues(`${GROUP}groupListPage`, { id: value('code') }, value('tag')),
  callNativeGroupGoodsDetails: (value) =>
    withValues(`${GROUP}groupGoodsDetailPage`, { groupItemSkuId: value('code') }, value('tag')),
  callNativeGroupDetails: (value) =>
    withValues(`${GROUP}groupDetailPage`, { groupItemSkuId: value('code'), groupId: value('groupId') }, value('tag')),
  // isLogin=1 makes gotoPage send a guest to the login first.
  callNativeGroupOrderCommit: (value) =>
    withValues(
      `${GROUP}groupSubmitOrderPage`,
      { ids: value('code'), nums: value('qtys') || '1', groupId: value('groupId'), isLogin: '1' },
      value('tag'),
    ),
  callNativeScoreOrderCommit: orderPage,
  callNativeOrderCommit: orderPage,
  callNativeLogin: loginPage,
  callNativeRegister: loginPage,
  // The tag parameter stays even when it is empty; gotoPage then does not add the member's own
  // tag.
  callNativeHomePage: (value) => page(`/pages/tabBar/homePages?tag=${value('tag')}`),
  callNativeClassify: (value) => page(`/pages/tabBar/classifyPages?tag=${value('tag')}`),
  callNativeMemberCenter: (value) => page(`/pages/tabBar/myPages?tag=${value('tag')}`),
  callNativeSearch(value) {
    const category = value('categoryName')
    return page(
      '/pages/search/searchListPages' + (category && `?listType=classify&searchVua=${category}&sTitle=${category}`),
    )
  },
  // Keeps all five parameters, empty ones included, unlike withValues.
  callNativeNewSearch(value) {
    const names = ['listType', 'searchVua', 'sTitle', 'batchCode', 'is_shopping_card']
    return page('/pages/search/searchListPages?' + names.map((name) => `${name}=${value(name)}`).join('&'))
  },
  callNativeBrandList: (value) =>
    value('code') || value('title')
      ? page(`/pages/search/brandPages?id=${value('code')}&name=${value('title')}`)
      : undefined,
  callNativeNewActivityDetailList: (value) => page(`/pages/cms/cms?type=${value('code')}`),
  callNativeGETCouponList: (value) =>
    value('code') ? page(`/pages/discountCoupon/getCoupon?code=${value('code')}`) : undefined,
  callOpenPath: openPath,
  callNativeXCXZB: openPath,
  callPluginXCX: (value) => ({ miniProgram: decodeOnce(value('path')), id: settings.miniProgramAppId }),
  // open uses the same path in this client when the mini program cannot be started, so moved pages
  // are mapped here already.
  callNativeNewXCXZB: (value) => ({
    miniProgram: movedPage(decodeOnce(value('path'))),
    id: settings.miniProgramLaunchId,
  }),
}

function targetOfScheme(link: string): Target {
  const query = parseQueryString(link)
  const value = (name: string) => query[name] ?? ''
  if (link.startsWith(`${ACTIONS}jump?`)) {
    // An encoded address starts with "https%3A" and fails the test below. Decoding a plain one
    // would undo escapes that belong to it, such as %E5%8F%A3.
    const url = value('url')
    // Most links carry their address encoded, some plain.
    return page(pageOfJump(/^https?:/i.test(url) ? url : decodeOnce(url)))
  }
  if (link.startsWith(`${ACTIONS}uninative?`)) return page(decodeOnce(value('url')))
  if (!link.startsWith(`${ACTIONS}native?`)) return undefined
  const name = value('name')
  // Names come from the link, so inherited ones like "constructor" must not be found.
  return Object.hasOwn(actions, name) ? actions[name]!(value) : undefined
}

/** Resolves a link from content, a message or a scanned code. The first matching rule wins. */
export function targetOf(link: string): Target {
  // Has to precede the scheme's actions, which do not know nativeXCXZB.
  if (link.includes(`${ACTIONS}nativeXCXZB`) && link.includes('room_id=')) {
    return { text: '请在禾岚栖町微信小程序上观看直播!' }
  }
  if (ROOTS.has(browserForm(link))) return page(HOME_PAGE)
  // pageOfSite gives "" for foreign addresses, which then go on to the rules.
  if (/^https?:\/\//.test(link)) return page(pageOfSite(link) || pageOfWebAddress(link))
  // Codes are told by first letter and length: S654000191586 has 13 characters. With 12, the text
  // would be taken as a page path.
  if (/^[SY]/.test(link) && [10, 11, 13, 14].includes(link.length)) {
    return page(`/pages/goodsDetails/goodsDetailsPages?code=${encodeURIComponent(link)}`)
  }
  return link.startsWith(SCHEME) ? targetOfScheme(link) : page(link)
}

function open(target: Target) {
  if (!target) return
  if ('page' in target) schemeHandler.gotoPage(target.page)
  else if ('text' in target) showText({ message: target.text, duration: 3500 })
  else {
    const { miniProgram: path, id } = target
    // This client has the same pages, so the link also works without WeChat.
    platform.wechat.openMiniProgram({ id, path }).catch(() => schemeHandler.gotoPage(path))
  }
}

export const openUrl = (link: string) => open(targetOf(link))
/**
 * Skips the other kinds of links, for callers that already know they have a web address.
 */
export const openWebAddress = (address: string) => open(page(pageOfWebAddress(address)))
