import type { ActivitySingleItem } from '@/common/goods/detailRecords'
import { questions, type Questions } from './goodsReplies'

/** One promotion for each goods: the last that the server names. */
export const lastOfEach = (activities: ActivitySingleItem[]) => [
  ...new Map(activities.map((activity) => [activity.singleCode, activity])).values(),
]

/**
 * What the older goods page reads of a goods: one promotion, no strict selection, no licences, and of the balance only
 * that it may pay.
 */
export const olderQuestions: Questions = {
  ...questions,
  async detail(code) {
    const detail = await questions.detail(code)
    // An unknown code gets no record, which the caller reports as not found.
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
  activities: async (replies) => lastOfEach((await questions.activities(replies)) ?? []),
  /** Each group leads to the page of its goods. */
  async groups(replies) {
    const groups = (await questions.groups(replies)) ?? []
    return groups.map((group) => ({
      ...group,
      configId: '',
      skuList: (group.skuList ?? []).map(({ id, price }) => ({ id, price })),
    }))
  },
  /** Only the same goods of the other supply channel tells it, and that one comes the other way. */
  async serviceType({ detail: { relProducts } }) {
    if (!relProducts || relProducts.length <= 5) return null
    return (await questions.detail(relProducts)).serviceType === '1' ? '2' : '1'
  },
}
