import { getBFPageInfo, getCurPageS } from '@/common/server/pageTrail'
import { localStore } from '@/common/storage/localStore'

/** Which page a product was found on: its cart line, its order and its events carry it. */
export interface GoodsOrigin {
  thirdPartyFlow: string
  thirdPartyObjectId: string
  /** The open pages as a text; orders keep it. */
  cpages: string
}

/** By product code. */
export type GoodsOrigins = Record<string, GoodsOrigin>

/** For a product page: the product was found on the page below it. */
export function originFromPageBelow(): GoodsOrigin {
  const { ptype, pid } = getBFPageInfo()
  return { thirdPartyFlow: ptype, thirdPartyObjectId: pid, cpages: getCurPageS() }
}

const handOff = (key: 'thirdPartyInfo' | 'lumo_toGoodsDetail') => ({
  write: (origins: GoodsOrigins) => void localStore.setStorageSync(key, origins),
  read: (): Partial<GoodsOrigins> => localStore.readRecord<GoodsOrigins>(key) ?? {},
  clear: () => localStore.removeStorageSync(key),
})

/** Origins for the next order page, which sends them with the order. */
export const orderHandOff = handOff('thirdPartyInfo')
/** The origin of a cart line, for the next product page only. */
export const goodsPageHandOff = handOff('lumo_toGoodsDetail')
