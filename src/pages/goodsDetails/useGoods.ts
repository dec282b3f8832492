import { computed, ref, shallowReactive, shallowRef } from 'vue'
import type { SingleDetail } from '@/common/goods/detailRecords'
import { describeGoodsFailure, GOODS_NOT_FOUND } from '@/common/goods/goodsFailure'
import { NotFoundError, type Failure } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { renewServerNow, serverNow } from '@/common/storage/localStore'
import { newestOnly } from '@/common/waiting/newestOnly'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import { firstScreenShown, painted } from '@/host'
import { commonBlocks, errorNumbers, loaders as usualLoaders, type Block, type GoodsReplies } from './goodsReplies'

interface Options {
  /** The page sells for points. */
  isForPoints?: boolean
  loaders?: typeof usualLoaders
  /** Runs once a product and its promotions have loaded. */
  onLoaded?: (replies: GoodsReplies) => void
}

/**
 * A page's product with all its side blocks. Each load writes into a record of its own, so late replies about another
 * variant end up in a record that is no longer shown.
 */
export function useGoods({ isForPoints = false, loaders = usualLoaders, onLoaded }: Options = {}) {
  const replies = shallowRef<GoodsReplies>()
  const failure = ref<Failure>()
  /** The moment by which promotions are judged. */
  const now = computed(serverNow)
  const startLoad = newestOnly()
  const { isClosed, isOnTop } = usePagePresence()
  /** The requested variant; another one may still be shown. */
  const wanted = ref('')
  /** The record that is being filled. */
  let current: GoodsReplies | undefined

  const newestRequests = new WeakMap<GoodsReplies, Map<Block, Promise<unknown>>>()

  /** Loads a block. It may fail without stopping the page. */
  async function fill<Name extends Block>(target: GoodsReplies, name: Name) {
    const requests = newestRequests.get(target) ?? new Map<Block, Promise<unknown>>()
    const pending = loaders[name](target)
    newestRequests.set(target, requests.set(name, pending))
    try {
      const value = await pending
      if (requests.get(name) === pending) target[name] = value as GoodsReplies[Name]
    } catch (error) {
      ignoreFailure(error)
      if (requests.get(name) !== pending) return
      // A block whose failure is toasted keeps its old value.
      if (!errorNumbers[name]) target[name] = undefined
      else if (target === current && isOnTop()) showPrompt.LUMOshowToast(`请求错误(错误码:${errorNumbers[name]})！`)
    }
  }

  function fillFirstScreen(target: GoodsReplies) {
    const blocks: Block[] = ['coupons', 'memberCoupons', 'tag', 'groups', 'flashItems', 'reduction', 'serviceType']
    if (isForPoints) blocks.push('points')
    return Promise.all(blocks.map((name) => fill(target, name)))
  }

  async function fillBelow(target: GoodsReplies) {
    await firstScreenShown()
    await painted()
    if (isClosed()) return
    void fill(target, 'questions')
    if (!target.reviews) void fill(target, 'reviews')
    // Without a brand or a category a search would find everything.
    const { brandName, categories } = target.detail
    if (brandName && !target.ofBrand) {
      await fill(target, 'ofBrand')
      if (!target.ofBrand || isClosed()) return
    }
    if (!categories) return
    if (!target.similar) void fill(target, 'similar')
    if (!target.bestSellers) void fill(target, 'bestSellers')
  }

  /** Starts with what is already known of this variant or its siblings, so that nothing disappears for a moment. */
  function openRecord(detail: SingleDetail): GoodsReplies {
    const former = replies.value
    if (former?.detail.singleCode === detail.singleCode) return shallowReactive({ ...former, detail })
    const isSameProduct = former?.detail.productCode === detail.productCode
    const common = isSameProduct ? Object.fromEntries(commonBlocks.map((name) => [name, former[name]])) : {}
    return shallowReactive({ ...common, detail })
  }

  function fail(described: Failure) {
    if (!replies.value) return void (failure.value = described)
    // The variant shown stays for sale.
    wanted.value = replies.value.detail.singleCode
    showPrompt.LUMOshowToast(described.problem)
  }

  /** Loads a variant; the former one stays on screen meanwhile. */
  async function load(code: string) {
    const isCurrent = startLoad()
    wanted.value = code
    renewServerNow()
    let detail: SingleDetail
    try {
      detail = await loaders.detail(code)
      if (!detail?.singleCode) throw new NotFoundError(GOODS_NOT_FOUND)
    } catch (error) {
      const described = describeGoodsFailure(error)
      if (isCurrent()) fail(described)
      return
    }
    if (!isCurrent()) return

    const next = openRecord(detail)
    current = next
    const promotions = fill(next, 'activities')
    const firstScreen = Promise.all([promotions, fillFirstScreen(next)])
    // So that its blocks appear together.
    await waitAtMost(SIDE_CALL_WAIT, firstScreen)
    if (!isCurrent()) return
    failure.value = undefined
    replies.value = next
    wanted.value = detail.singleCode
    void fillBelow(next)
    void promotions.then(() => {
      if (!isCurrent() || !next.activities) return
      void fill(next, 'rebate')
      onLoaded?.(next)
    })
  }

  return {
    replies,
    failure,
    now,
    load,
    wanted,
    reload: () => load(wanted.value),
    /** Coupons are claimed and spent on other pages, and sales begin and end while the page is hidden. */
    refreshOffers() {
      renewServerNow()
      if (!replies.value) return
      void fill(replies.value, 'coupons')
      void fill(replies.value, 'memberCoupons')
    },
  }
}
