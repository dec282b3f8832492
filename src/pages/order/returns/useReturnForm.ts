import { computed, reactive } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useLateSave } from '@/common/page/lateSave'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { SENT_BEFORE, sendOnce } from '@/common/server/ensureDone'
import { failedWith, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { Query } from '@/host'
import { readReturnable, type ReturnableLine } from '../orderRecords'

interface ReturnLine extends ReturnableLine {
  isMarked: boolean
  /** The quantity to return; initially all of it. */
  wanted: number
}

const piecesIn = (lines: ReturnLine[]) => lines.reduce((sum, { returnCount }) => sum + returnCount, 0)

/** The form for choosing products and quantities to return from an order that has not shipped yet. */
export function useReturnForm({ orderNo = '', orderId = '' }: Query) {
  async function findLines(): Promise<ReturnLine[]> {
    if (!orderId) throw new NotFoundError('缺少订单号')
    const { object } = await request.LumoRequest('ORDERTK/order/v2/findByOrderIdByReturn', { orderId })
    const found = listOf(object).map(readReturnable)
    return found.map((line) => reactive({ ...line, isMarked: found.length === 1, wanted: line.returnCount }))
  }
  const loading = useLoading(findLines)
  const { data: lines, status, problem } = loading

  /** Loads only once, so that the selection survives when the page is shown again. */
  async function load() {
    if (!lines.value) await loading.load()
  }

  const isAllMarked = computed({
    get: () => !!lines.value?.length && lines.value.every(({ isMarked }) => isMarked),
    set: (isMarked) => lines.value?.forEach((line) => (line.isMarked = isMarked)),
  })

  /** Shows what can still be returned. If that is unchanged, the shopper's selection stays. */
  async function refresh() {
    const chosen = lines.value!
    await loading.load()
    if (lines.value && piecesIn(lines.value) === piecesIn(chosen)) lines.value = chosen
  }

  // An application that was stored without an answer would return more pieces if it were sent again.
  const apply = sendOnce(
    (marked: ReturnLine[]) =>
      request.LumoRequest('ORDERTK/orderReturn/v1/saveReturnPrepare', {
        orderNo,
        singleCode: marked.map(({ singleCode }) => singleCode).join(),
        singleTitle: '...',
        orderItemId: marked.map(({ id }) => id).join(),
        qtys: marked.map(({ wanted }) => wanted).join(),
        memberId: localStore.getMemberID(),
      }),
    async () => piecesIn(await findLines()) < piecesIn(lines.value!),
  )

  const reportLateSave = useLateSave()
  const submit = oneAttempt(async ({ whileOpen, leave }) => {
    const marked = lines.value!.filter(({ isMarked }) => isMarked)
    if (!marked.length) return showPrompt.LUMOshowToast('请选择退款商品')
    try {
      showPrompt.LUMOshowToast((await apply(marked)) ? '提交成功' : SENT_BEFORE)
    } catch (error) {
      toastFailure(error, '申请售后失败')
      await whileOpen()
      // The same pieces may have been returned on another page.
      if (failedWith(error, 'refused')) await refresh()
      return
    } finally {
      reportLateSave()
    }
    return leave(() => schemeHandler.gotoPage('/pages/order/refundSuccessPages?jump=redirectTo'))
  })

  return { lines, status, problem, isAllMarked, load, submit }
}
