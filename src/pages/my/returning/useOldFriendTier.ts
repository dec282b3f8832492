import { computed, ref } from 'vue'
import { loginRequest } from '@/common/member/loginRequest'
import { ignoreFailure, request } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import banner100 from '@/static/returning/banner-100.webp'
import banner3000 from '@/static/returning/banner-3000.webp'
import banner500 from '@/static/returning/banner-500.webp'
import bannerDefault from '@/static/returning/banner-default.webp'
import { settings } from '@settings'

const OFFERS = `${settings.imageRoot}oldUserWakeUp/goods/`

const tier = (banner: string, share_title: string, products: string) => ({
  share_title,
  banner,
  offers: products.split(' ').map((code) => ({ code, picture: `${OFFERS}${code}.png` })),
})

const FIRST_PRODUCTS =
  'S822000103316 S532000154098 S188000126341 S730000152858 S170000055558 S862000154642 S992000151062 YYNBH001226'
const DEFAULT_TIER = tier(bannerDefault, '老朋友专享', FIRST_PRODUCTS)

/** By the member's `buyLevel`. */
const tiers = new Map([
  ['100', tier(banner100, '老朋友专享，2支DHC唇膏券后60元', FIRST_PRODUCTS)],
  [
    '500',
    tier(
      banner500,
      '老朋友专享，雅诗兰黛洗面奶105亏本享',
      'S241000129602 S234000126156 S235000152860 S558000129608 S709000120742 S197000054205 S372000137876 S935000061351',
    ),
  ],
  [
    '3000',
    tier(
      banner3000,
      '老朋友专享，雅诗兰黛眼霜189元亏本享',
      'S258000072989 S497000136400 S689000123674 S967000121488 S227000017522 S465000140542 S522000124397 S365000121622',
    ),
  ],
])

/** The offers for a lapsed member. The link names a tier, and the member's own replaces it. */
export function useOldFriendTier(linkedLevel = '') {
  const level = ref(linkedLevel)
  /** The member belongs to none of the tiers. */
  const isExcluded = ref(false)
  const startLookup = newestOnly()

  /** A failure leaves the page as it is. */
  async function lookUp() {
    const isNewest = startLookup()
    if (!loginRequest.isLogin()) return void (isExcluded.value = false)
    const reply = await request
      .LumoRequest('MEMBERTK/member/v1/findMemberDetailV3', {}, { login: true, onlyCodeZero: true })
      .catch(ignoreFailure)
    if (!reply?.object || !isNewest()) return
    const own = String(reply.object.buyLevel)
    isExcluded.value = !tiers.has(own)
    if (tiers.has(own)) level.value = own
  }

  return { level, tier: computed(() => tiers.get(level.value) ?? DEFAULT_TIER), isExcluded, lookUp }
}
