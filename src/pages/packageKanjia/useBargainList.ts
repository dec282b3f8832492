/*
 * Loads one bargain activity, reshapes the server's reply into offers and page settings, and
 * decides what a tap on an offer does. The tag from the latest load is kept in a variable that
 * later loads, starts and addresses read. The card and its button follow different rules: both
 * look at the offer's state, but they ask for a login at different points.
 */
import { ref, watch } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useLoading } from '@/common/page/loading'
import { readEach } from '@/common/server/readEach'
import { toastFailure } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { useShare } from '@/common/share/useShare'
import { httpChangeHttps } from '@/common/values/secureAddress'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { host, writeQuery } from '@/host'
import { startBargain } from './bargainDetail'
import {
  buyBargain,
  clockOf,
  detailAddress,
  findActivity,
  listAddress,
  LOAD_FAILED,
  myBargainsAddress,
  stateOf,
} from './bargains'
import type { ActivityReply, BargainProduct } from './calls'
import { askToLogIn } from './guests'
import { showLoadFailure, useRetries } from './loadFailures'
import { useBargainAction } from './useBargainAction'

/**
 * A falsy `in_kanjia_id` such as 0 or null becomes undefined and any other becomes text, for
 * example 7 becomes '7'. The tap handlers can therefore test `bargainId` for truth to learn
 * whether a bargain exists.
 */
const offerOf = (product: BargainProduct) => ({
  code: product.product_code,
  bargainId: product.in_kanjia_id ? String(product.in_kanjia_id) : undefined,
  state: stateOf(product.goods_status),
  picture: httpChangeHttps(product.image ?? ''),
  title: product.title,
  lowestPrice: product.sale_price,
  cutsNeeded: product.presons,
})
export type BargainOffer = ReturnType<typeof offerOf>

/**
 * Absent products give an empty list of offers. The share title falls back for an empty text too,
 * while an absent description becomes ''.
 */
const activityOf = ({ title, tag, conf_data: settings }: ActivityReply) => ({
  title,
  tag: tag || undefined,
  clock: clockOf(settings.act_status, settings.act_time),
  offers: readEach(Object.values(settings.products ?? {}), offerOf),
  rule: settings.rule,
  header: { picture: httpChangeHttps(settings.header_img ?? ''), link: settings.header_url },
  shared: {
    title: settings.share_title || '禾岚栖町',
    menuSummary: settings.share_desc ?? '',
    imageUrl: settings.share_img ? httpChangeHttps(settings.share_img) : undefined,
  },
})

/** One bargain activity with its products. It is open to guests, and loads at each show. */
export function useBargainList(alias: string) {
  const isRuleOpen = ref(false)
  const { isOnTop } = usePagePresence()
  const withRetries = useRetries()
  let tag: string | undefined

  const activity = useLoading(async () => activityOf(await withRetries(() => findActivity(alias, tag))), {
    // The first request goes out without a tag; each later one carries the tag of the load before
    // it, or none if that had none.
    onLoaded: (loaded) => (tag = loaded.tag),
    fallbackText: LOAD_FAILED,
  })
  // A page that lies under another one shows no failure box. The box gets `load` to try again.
  watch(
    activity.status,
    (status) => status === 'failed' && isOnTop() && showLoadFailure(activity.problem.value, activity.load),
  )
  const { act, busyButton } = useBargainAction(activity.load)

  // The order of the spread matters: the loaded title replaces the default, which serves until the
  // activity is there, and `query` comes last so that nothing overrides it.
  useShare(() => ({ title: '禾岚栖町', ...activity.data.value?.shared, query: writeQuery({ alias }) }))

  const openDetail = ({ code, bargainId }: BargainOffer) =>
    schemeHandler.gotoPage(detailAddress({ alias, id: bargainId, tag, product_code: code }))

  function start({ code }: BargainOffer) {
    const fields = { alias, product_code: code, tag }
    return act({
      button: code,
      // Resolves to the address of the bargain just started, so the id must be awaited before the
      // address can be built.
      send: async () => detailAddress({ ...fields, id: await startBargain(fields) }),
      onFailure: (error) => toastFailure(error, '发起砍价失败'),
    })
  }

  function tapCard(offer: BargainOffer) {
    if (!isLogin()) return askToLogIn()
    // Only an open offer without a bargain starts one. An open offer with bargain '7' leads to its
    // detail, and so does an offer in another state without a bargain.
    return !offer.bargainId && offer.state === 'open' ? start(offer) : openDetail(offer)
  }

  function tapButton(offer: BargainOffer) {
    const { state, code, bargainId = '' } = offer
    // The first two states come before the login check, so a guest can open a running bargain's
    // detail or the rule. Paying and starting need a login. A state that none of these tests names
    // ends in a start.
    if (state === 'cutting') return openDetail(offer)
    if (state === 'toExchange') return void (isRuleOpen.value = true)
    if (!isLogin()) return askToLogIn()
    return state === 'toPay' ? act({ button: code, send: () => buyBargain(bargainId) }) : start(offer)
  }

  function openHeaderLink(link: string) {
    // A link with this path leads to another activity and is opened as a list page; any other
    // address goes to the web view, written as a query value so that its own "?" and "&" don't
    // split the page's query.
    if (!link.includes('index/alias/kanjia')) {
      return schemeHandler.gotoPage(`/pages/webView/homeWebView?${writeQuery({ url: link, type: 'home' })}`)
    }
    // Takes the last path segment before the query: 'index/alias/kanjia5?from=a' gives 'kanjia5'.
    const otherAlias = link.split('?')[0]!.split('/').at(-1)!
    void host.redirect(listAddress(otherAlias, tag))
  }

  const openMyBargains = () => schemeHandler.gotoPage(myBargainsAddress({ alias }))

  return { activity, isRuleOpen, busyCode: busyButton, tapCard, tapButton, openHeaderLink, openMyBargains }
}
