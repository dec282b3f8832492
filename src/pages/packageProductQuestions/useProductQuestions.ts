import { ref } from 'vue'
import { useBuyNow } from '@/common/goods/buyNow'
import type { GoodsListItem } from '@/common/goods/listRecords'
import { questionAPI, type Question } from '@/common/goods/questionAPI'
import { searchGoods } from '@/common/goods/searchGoods'
import { requireLogin } from '@/common/member/loginRequest'
import { subscribeToMessages } from '@/common/member/newsSubscription'
import { useLoading, type Loading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { findPages, usePagedList } from '@/common/page/pagedList'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { ignoreFailure, RequestError } from '@/common/server/request'
import { isSameText, PAGE_SIZE, useAsking, usePosting } from './questionSheets'

/** Shoppers quote these numbers to customer service. */
const errorNumbers = { noCode: 100, callFailed: 101, notSold: 102 }
const problemText = (reason: keyof typeof errorNumbers) => `页面访问异常，请重新进入(错误码:${errorNumbers[reason]})`

/** When a reload fails, the product that is `shown` already stays. */
async function findProduct(code: string, shown?: GoodsListItem) {
  if (!code) throw new NotFoundError(problemText('noCode'))
  const found = await searchGoods({ singleCodes: code }).catch(ignoreFailure)
  if (!found && !shown) throw new RequestError(problemText('callFailed'))
  const product = found ? found.items[0] : shown
  if (!product) throw new NotFoundError(problemText('notSold'))
  return product
}

/** Offers notifications about answers. The page goes on the same way whatever the member decides. */
const offerMessages = (remark: string) => void subscribeToMessages('23', remark)

/** The questions about one product, with asking and answering. */
export function useProductQuestions(code: string) {
  const product: Loading<GoodsListItem> = useLoading(() => findProduct(code, product.data.value))
  const loadPage = async (page: number) => ({ rows: await questionAPI.getByScode(code, page, PAGE_SIZE) })
  const list = usePagedList<Question>({ pageSize: PAGE_SIZE, idOf: ({ queId }) => queId, loadPage })
  const load = () => Promise.all([product.load(), code && list.reloadAsLong()])

  const asking = useAsking(code, () => {
    offerMessages('提问')
    return list.reloadAsLong()
  })

  /** The question whose answer sheet is open. */
  const answeredId = ref('')

  /** Answers don't name their writers, and somebody else may have written the same: there has to be one more. */
  async function wasAnswered(id: string, text: string) {
    function countIn(questions: Question[]) {
      const question = questions.find(({ queId }) => queId === id)
      return question?.answersList.filter(({ answerText }) => isSameText(answerText, text)).length
    }
    const known = countIn(list.rows.value) ?? 0
    for await (const questions of findPages(loadPage)) {
      const count = countIn(questions)
      if (count !== undefined) return count > known
    }
    return false
  }

  const answer = usePosting(
    (text) => {
      const id = answeredId.value
      return ensureDone(questionAPI.addAnswers(id, text), () => wasAnswered(id, text))
    },
    () => {
      answeredId.value = ''
      showPrompt.LUMOshowToast('提交回答成功')
      offerMessages('回答问题')
      return list.reloadAsLong()
    },
  )

  function openAsking() {
    if (requireLogin()) asking.isAsking.value = true
  }

  function closeSheets() {
    asking.isAsking.value = false
    answeredId.value = ''
    offerMessages('提问关掉')
  }

  const buyNow = useBuyNow(() => ({ singleCode: code, qty: 1 }))

  return { product, list, load, ...asking, openAsking, answeredId, answer, closeSheets, buyNow }
}
