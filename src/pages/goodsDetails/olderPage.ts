import type { ActivitySingleItem } from '@/common/goods/detailRecords'
import { listOf } from '@/common/values/listOf'
import { loaders, type Loaders } from './goodsReplies'

/** One promotion for each variant: the last one in the reply. On this page a stock of null means that none is left. */
export const lastOfEach = (activities: ActivitySingleItem[]) =>
  [...new Map(activities.map((activity) => [activity.singleCode, activity])).values()].filter(
    ({ promoStock }) => promoStock !== null,
  )

/**
 * The older product page knows one promotion, no strict selection and no licences. Of the balance it only knows
 * whether it may pay.
 */
export const olderLoaders: Loaders = {
  ...loaders,
  async detail(code) {
    const detail = await loaders.detail(code)
    if (!detail) return detail
    const { wareHouseObject } = detail
    return {
      ...detail,
      isStrictSelection: null,
      imageList: null,
      miniMumBalance: null,
      wareHouseObject: wareHouseObject && { ...wareHouseObject, balanceRatio: '100' },
    }
  },
  activities: async (replies) => lastOfEach((await loaders.activities(replies)) ?? []),
  /** Claimed in this order. */
  coupons: async (replies) =>
    (await loaders.coupons(replies))?.toSorted((first, second) => second.discount - first.discount),
  /** Without `configId` and `inserter`, every group links to its own item page. */
  async groups(replies) {
    const groups = (await loaders.groups(replies)) ?? []
    return groups.map((group) => ({
      ...group,
      configId: '',
      skuList: listOf(group.skuList).map(({ id, price }) => ({ id, price })),
    }))
  },
  /** It shows none. */
  questions: async () => undefined,
  /** Derived from the same product in the other supply channel, which ships the opposite way. */
  async serviceType({ detail: { relProducts } }) {
    if (!relProducts || relProducts.length <= 5) return null
    return (await loaders.detail(relProducts)).serviceType === '1' ? '2' : '1'
  },
}
