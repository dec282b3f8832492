import { Decimal } from 'decimal.js'
import { shallowRef } from 'vue'
import { openGoods, type KnownGoods } from '@/common/goods/knownGoods'
import { schemeHandler } from '@/common/links/schemeHandler'
import { ignoreFailure, request } from '@/common/server/request'
import { currentSession, isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { pictureAt } from '@/common/values/pictureSize'
import type { CardPrice, CardTheme } from './calls'

/** Members of this level get the exclusive prices. */
const PRICED_LEVEL = '55'

export interface CardOffer extends KnownGoods {
  link: string
  /** Before the offer. */
  formerPrice: number | string
  saving: number
}

function prepareOffer({ promoPrice, ...goods }: CardPrice): CardOffer {
  // Without an exclusive price, the usual price is shown against the list price.
  const isOwnPrice = !!Number(promoPrice)
  const price = isOwnPrice ? promoPrice! : goods.salesPrice
  const formerPrice = isOwnPrice ? goods.salesPrice : goods.originPrice
  return {
    code: goods.singleCode,
    title: goods.singleTitle,
    picture: pictureAt(goods.pic),
    link: goods.linkUrl ?? '',
    price,
    formerPrice,
    saving: Decimal.max(0, new Decimal(formerPrice || 0).minus(price || 0)).toNumber(),
  }
}

export const openOffer = (offer: CardOffer) => (offer.link ? schemeHandler.openUrl(offer.link) : openGoods(offer))

/** The zone's member blocks. Call `load` at each show: it requests once per session and clears the previous one's data. */
export function useCardOffers() {
  const themes = shallowRef<CardTheme[]>()
  const offers = shallowRef<CardOffer[]>()
  let session = -1

  async function loadThemes(isCurrent: () => boolean) {
    if (themes.value) return
    const { object } = await request.LumoRequest('MARKETINGTK/cardconfig/get', { isRefresh: 'N' }, { login: true })
    if (isCurrent()) themes.value = listOf(object)
  }

  async function loadOffers(isCurrent: () => boolean) {
    if (offers.value || localStore.get_buyLevel() !== PRICED_LEVEL) return
    const path = 'MARKETINGTK/cardconfig/singleget'
    const { object } = await request.LumoRequest(path, { isRefresh: 'N' }, { login: true })
    if (isCurrent()) offers.value = listOf(object).map(prepareOffer)
  }

  async function load() {
    const { number } = currentSession()
    if (number !== session) themes.value = offers.value = undefined
    session = number
    if (!isLogin()) return
    const isCurrent = () => number === session
    // Both blocks are optional; one that failed is requested again at the next show.
    await Promise.all([loadThemes(isCurrent).catch(ignoreFailure), loadOffers(isCurrent).catch(ignoreFailure)])
  }

  return { themes, offers, load }
}
