import { ref, shallowReactive, shallowRef } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { waitAtMost } from '@/common/base/waitAtMost'
import type { SingleDetail } from '@/common/goods/detailRecords'
import { describeGoodsFailure, GOODS_NOT_FOUND } from '@/common/goods/goodsFailure'
import { NotFoundError, type Failure } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { serverNow } from '@/common/storage/localStore'
import { commonBlocks, errorNumbers, questions as usualQuestions, type Block, type GoodsReplies } from './goodsReplies'

/** So long a goods waits for the blocks of its first screen, so that it appears in one piece. */
const PATIENCE = 1000

interface Options {
  /** The page sells for points. */
  isForPoints?: boolean
  questions?: typeof usualQuestions
  /** A goods is there with its promotions. */
  onLoaded?: (replies: GoodsReplies) => void
}

/**
 * The goods of a page with everything around it. Each load writes into a record of its own: late replies about another
 * variant end in a record that is no longer shown.
 */
export function useGoods({ isForPoints = false, questions = usualQuestions, onLoaded }: Options = {}) {
  const replies = shallowRef<GoodsReplies>()
  const failure = ref<Failure>()
  /** The moment by which promotions are judged. */
  const now = ref(serverNow())
  const ask = newestOnly()
  /** The variant asked for, and the record that is being filled. */
  let code = ''
  let current: GoodsReplies | undefined

  const newestAnswers = new WeakMap<GoodsReplies, Map<Block, Promise<unknown>>>()

  /** Asks for a block. It may fail without stopping the page. */
  async function fill<Name extends Block>(target: GoodsReplies, name: Name) {
    const answers = newestAnswers.get(target) ?? new Map<Block, Promise<unknown>>()
    const answer = questions[name](target)
    newestAnswers.set(target, answers.set(name, answer))
    try {
      const value = await answer
      if (answers.get(name) === answer) target[name] = value as GoodsReplies[Name]
    } catch (error) {
      ignoreFailure(error)
      if (answers.get(name) !== answer) return
      // A block that tells its failure keeps what it had.
      if (!errorNumbers[name]) target[name] = undefined
      else if (target === current) showPrompt.LUMOshowToast(`请求错误(错误码:${errorNumbers[name]})！`)
    }
  }

  function fillFirstScreen(target: GoodsReplies) {
    const blocks: Block[] = ['coupons', 'memberCoupons', 'tag', 'groups', 'flashItems', 'reduction', 'serviceType']
    if (isForPoints) blocks.push('points')
    return Promise.all(blocks.map((name) => fill(target, name)))
  }

  async function fillBelow(target: GoodsReplies) {
    void fill(target, 'questions')
    if (!target.reviews) void fill(target, 'reviews')
    if (target.ofBrand) return
    await fill(target, 'ofBrand')
    if (!target.ofBrand) return
    void fill(target, 'similar')
    void fill(target, 'bestSellers')
  }

  /** Starts with what is known already of the goods or its product, so that nothing disappears for a moment. */
  function openRecord(detail: SingleDetail): GoodsReplies {
    const former = replies.value
    if (former?.detail.singleCode === detail.singleCode) return shallowReactive({ ...former, detail })
    const isSameProduct = former?.detail.productCode === detail.productCode
    const common = isSameProduct ? Object.fromEntries(commonBlocks.map((name) => [name, former[name]])) : {}
    return shallowReactive({ ...common, detail })
  }

  function fail(described: Failure) {
    if (!replies.value) return void (failure.value = described)
    // The goods shown stays for sale.
    code = replies.value.detail.singleCode
    showPrompt.LUMOshowToast(described.problem)
  }

  /** Shows a goods; what was shown stays until then. Resolves to whether it came. */
  async function load(wanted: string) {
    const isCurrent = ask()
    code = wanted
    now.value = serverNow()
    let detail: SingleDetail
    try {
      detail = await questions.detail(code)
      if (!detail?.singleCode) throw new NotFoundError(GOODS_NOT_FOUND)
    } catch (error) {
      const described = describeGoodsFailure(error)
      if (isCurrent()) fail(described)
      return false
    }
    if (!isCurrent()) return false

    const next = openRecord(detail)
    current = next
    const promotions = fill(next, 'activities')
    const firstScreen = Promise.all([promotions, fillFirstScreen(next)])
    await waitAtMost(PATIENCE, firstScreen)
    if (!isCurrent()) return false
    failure.value = undefined
    replies.value = next
    void fillBelow(next)
    void promotions.then(() => {
      if (!isCurrent() || !next.activities) return
      void fill(next, 'rebate')
      onLoaded?.(next)
    })
    return true
  }

  return {
    replies,
    failure,
    now,
    load,
    reload: () => load(code),
    /** The one asked for; another one may still be shown. */
    isWanted: (other: string) => other === code,
    /** What the member can use changes elsewhere: coupons are claimed and spent. */
    refreshCoupons() {
      if (!replies.value) return
      void fill(replies.value, 'coupons')
      void fill(replies.value, 'memberCoupons')
    },
  }
}
