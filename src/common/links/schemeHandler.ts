import { showPrompt } from '@/common/prompts/showPrompt'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { host, readQuery } from '@/host'
import { HOME_PAGE } from './pageAddresses'

const LOGIN = '/pages/login/verificationCodePages'

const TABS = ['homePages', 'classifyPages', 'shoppingCardZone', 'shoppingCartPages', 'myPages']

/** The member's own guide tag is added to every page address, so that a shared page identifies its sharer. */
function withTag(address: string) {
  const tag = localStore.getLumo_my_tag()
  if (tag.length <= 3 || address.indexOf('tag') > 0) return address
  return `${address}${address.indexOf('?') > 0 ? '&' : '?'}tag=${tag}`
}

function openWithoutSession(jump: string | undefined) {
  if (jump === 'redirectTo') void host.redirect(LOGIN)
  else if (jump === 'reLaunch') void host.relaunch(LOGIN)
  else void host.push(LOGIN)
}

/**
 * Opens a page by its address. `isLogin=1` in the query sends a guest to the login page first;
 * `jump=redirectTo` replaces the calling page, `jump=reLaunch` closes all others.
 */
function gotoPage(url: string) {
  const address = withTag(url)
  const query = readQuery(address)
  const { jump } = query
  if (query.isLogin === '1' && !isLogin()) return openWithoutSession(jump)
  if (jump === 'redirectTo') return void host.redirect(address)
  if (jump === 'reLaunch') return void host.relaunch(address)
  const tab = TABS.find((name) => address.includes(`pages/tabBar/${name}`) || address.includes(`../tabBar/${name}`))
  if (tab)
    void host.switchTab(`/pages/tabBar/${tab}${address.includes('?') ? address.slice(address.indexOf('?')) : ''}`)
  else void host.push(address)
}

/**
 * Goes back; from the last page, to the home tab. Phones often reload the page of a shopper who was in another app, such
 * as for a code or a photo. The page that opened it then lies below it in the browser's history only.
 */
function navigateBack(goHome = false) {
  if (goHome || !host.backThroughReload()) void host.switchTab(HOME_PAGE)
}

/** The link rules load on first use, to stay out of the first bundle. */
function withLinks(run: (links: typeof import('./openUrl')) => void) {
  import('./openUrl').then(run).catch((error) => {
    console.error('A link could not be opened', error)
    showPrompt.LUMOshowToast('网络异常,请重新刷新')
  })
}

/** Opens any link: a page path, a product code, a web address or an action of the shop's own scheme. */
function openUrl(link: unknown) {
  if (typeof link === 'string' && link) withLinks(({ openUrl }) => openUrl(link))
}

/** Opens a web address, as a page of this client where there is one. */
function openActivityPage(address: unknown) {
  if (typeof address !== 'string' || !/^https?:\/\//.test(address)) return
  withLinks(({ openWebAddress }) => openWebAddress(address))
}

const extractLastParamFromURL = async (address: string) =>
  (await import('./webSiteNames')).extractLastParamFromURL(address)

export const openHome = () => gotoPage(HOME_PAGE)

export const schemeHandler = { gotoPage, navigateBack, openUrl, openActivityPage, extractLastParamFromURL }
