import { getBFPageInfo, getCurPageS } from '@/common/server/pageTrail'
import { localStore } from '@/common/storage/localStore'

/** Which page a goods was found on: its cart line, its order and its events carry it. */
export interface GoodsOrigin {
  thirdPartyFlow: string
  thirdPartyObjectId: string
  /** The open pages as a text; orders keep it. */
  cpages: string
}

/** The cart hands over where a goods in it came from. It is meant for the next goods page only. */
export function takeHandOff(code: string) {
  const handedOver = localStore.getStorageSync('lumo_toGoodsDetail') as Record<string, GoodsOrigin> | ''
  localStore.removeStorageSync('lumo_toGoodsDetail')
  return handedOver ? handedOver[code] : undefined
}

/** Without a hand-off the page below is where the goods came from. */
export function originOf(handOff: GoodsOrigin | undefined): GoodsOrigin {
  if (handOff) return handOff
  const { ptype, pid } = getBFPageInfo()
  return { thirdPartyFlow: ptype, thirdPartyObjectId: pid, cpages: getCurPageS() }
}
