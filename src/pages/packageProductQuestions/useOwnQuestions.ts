import { useBuyNow } from '@/common/goods/buyNow'
import type { GoodsListItem } from '@/common/goods/listRecords'
import { questionAPI, type Question } from '@/common/goods/questionAPI'
import { searchGoods } from '@/common/goods/searchGoods'
import { usePagedList } from '@/common/page/pagedList'
import { ignoreFailure } from '@/common/server/request'
import { PAGE_SIZE, useAsking } from './questionSheets'

/** The member's own questions, each with its product. A new question is about the product `code`. */
export function useOwnQuestions(code: string) {
  /** By code. Products that are no longer sold are missing; their questions show without them. */
  const products = new Map<string, GoodsListItem>()

  async function loadProducts(questions: Question[]) {
    const codes = questions.map(({ originalSCode }) => originalSCode).filter((one) => one && !products.has(one))
    if (!codes.length) return
    const found = await searchGoods({ singleCodes: [...new Set(codes)].join(',') })
    for (const product of found.items) products.set(product.singleCode, product)
  }

  const list = usePagedList<{ question: Question; goods?: GoodsListItem }>({
    idOf: ({ question }) => question.queId,
    async loadPage(page) {
      const questions = await questionAPI.questionsGetByMemberId(page, PAGE_SIZE)
      await loadProducts(questions).catch(ignoreFailure)
      return {
        rows: questions.map((question) => ({ question, goods: products.get(question.originalSCode) })),
        isLast: questions.length < PAGE_SIZE,
      }
    },
  })

  const buyNow = useBuyNow((singleCode: string) => ({ singleCode, qty: 1 }))

  return { list, ...useAsking(code, list.reloadAsLong), buyNow }
}
