/*
 * Lists the member's own questions page by page and attaches the product each one is about. Every
 * page of questions is loaded first, then its products are searched together and kept by code for
 * later pages. Rows can be shown before their products are known, and fill in when these arrive.
 * Posting a new question reloads the list.
 */
import { shallowReactive } from 'vue'
import { useBuyNow } from '@/common/goods/buyNow'
import type { GoodsListItem } from '@/common/goods/listRecords'
import { questionAPI, type Question } from '@/common/goods/questionAPI'
import { searchGoods } from '@/common/goods/searchGoods'
import { usePagedList } from '@/common/page/pagedList'
import { ignoreFailure } from '@/common/server/request'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import { PAGE_SIZE, useAsking } from './questionSheets'

interface OwnQuestion {
  question: Question
  /** Undefined until it is known, null if it is no longer sold. */
  goods?: GoodsListItem | null
}

/** The member's own questions, each with its product. A new question is about the product `code`. */
export function useOwnQuestions(code: string) {
  /** By code. */
  const products = new Map<string, GoodsListItem>()

  async function loadProducts(rows: OwnQuestion[]) {
    // Products found for earlier rows are not searched again, and empty codes are dropped. With B
    // already known, the codes A, A, B and an empty one lead to a search for A alone.
    const codes = rows.map(({ question }) => question.originalSCode).filter((one) => one && !products.has(one))
    const found = codes.length
      ? await searchGoods({ singleCodes: [...new Set(codes)].join(',') }).catch(ignoreFailure)
      : undefined
    for (const product of found?.items ?? []) products.set(product.singleCode, product)
    for (const row of rows) row.goods = products.get(row.question.originalSCode) ?? null
  }

  const list = usePagedList<OwnQuestion>({
    pageSize: PAGE_SIZE,
    idOf: ({ question }) => question.queId,
    async loadPage(page) {
      const questions = await questionAPI.questionsGetByMemberId(page, PAGE_SIZE)
      // The product may be set after the row has been handed to the list. A plain object would not
      // tell the view about that.
      const rows = questions.map((question) => shallowReactive<OwnQuestion>({ question }))
      // The wait is limited so that a slow product search cannot hold back the questions.
      // `loadProducts` goes on and fills the rows later.
      await waitAtMost(SIDE_CALL_WAIT, loadProducts(rows))
      return { rows }
    },
  })

  const buyNow = useBuyNow((singleCode: string) => ({ singleCode, qty: 1 }))

  return { list, ...useAsking(code, list.reloadAsLong), buyNow }
}
