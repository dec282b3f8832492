import { shallowReactive, watch } from 'vue'
import { questionAPI, type Question } from '@/common/goods/questionAPI'
import { findBestSellers, findBrandGoods, findSimilarGoods, rankingOf } from '@/common/goods/relatedGoods'
import type { FoundGoods } from '@/common/goods/searchGoods'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import type { FlashDetail } from '../calls'

interface Related {
  ofBrand?: FoundGoods
  similar?: FoundGoods
  bestSellers?: string[]
  questions?: Question[]
}

/** The side blocks of a flash item. They load with each detail, and keep their content when that fails. */
export function useRelated(detail: () => FlashDetail) {
  const related = shallowReactive<Related>({})

  /** Shoppers quote `errorNumber` to customer service. */
  async function fill<Name extends keyof Related>(name: Name, pending: Promise<Related[Name]>, errorNumber?: number) {
    try {
      related[name] = await pending
    } catch (error) {
      ignoreFailure(error)
      if (errorNumber) showPrompt.LUMOshowToast(`请求错误(错误码:${errorNumber})！`)
    }
  }

  watch(
    detail,
    ({ brandName, categoryPath, singleCode }) => {
      const category = categoryPath?.split(':').at(-1)
      if (brandName) void fill('ofBrand', findBrandGoods(brandName), 102)
      if (category) void fill('similar', findSimilarGoods(category), 103)
      void fill('questions', questionAPI.getByScode(singleCode, 1, 2))
    },
    { immediate: true },
  )

  // The configuration that names the ranked categories may arrive after the page.
  function rankedCategory() {
    const category = detail().single?.categories
    return category && rankingOf(category) ? category : ''
  }
  watch(rankedCategory, (category) => category && fill('bestSellers', findBestSellers(category), 103), {
    immediate: true,
  })

  return related
}
