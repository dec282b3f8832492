import { computed, ref } from 'vue'
import { phaseOf } from '@/common/campaigns/flashPhase'
import { requireRecord } from '@/common/campaigns/flashSale'
import { useSkuChoice } from '@/common/goods/skuChoice'
import { parseSalePropsStr } from '@/common/goods/skuPrimes'
import { useCountdown } from '@/common/page/countdown'
import { useLoading, type Loading } from '@/common/page/loading'
import { currentMemberId, NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, request } from '@/common/server/request'
import { localStore, serverNow } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { amountOf, textOf } from '@/common/values/sentValues'
import type { FlashVariant } from '../calls'

const MINUTE = 60_000

export type FlashItem = ReturnType<typeof useFlashItem>

export const isInStock = ({ stock }: FlashVariant) => Number(stock) > 0

async function findItem(id: string) {
  if (!id) throw new NotFoundError('商品不存在或已下架')
  const detail = requireRecord(await request.LumoRequest('MS/flash/sku/getDetail', { id }))
  // Without a price a variant can't be sold.
  const priced = listOf(detail.flashItemSKUList).filter(({ price }) => textOf(price))
  const variants = priced.map((variant) => ({
    ...variant,
    id: String(variant.id),
    code: variant.singleCode,
    fattrs: parseSalePropsStr(variant.salePropsStr ?? ''),
  }))
  if (!variants.length) throw new NotFoundError('商品不存在或已下架')
  return { detail: { ...detail, flashList: detail.flashList ?? { startTime: '', endTime: '' } }, variants }
}

/** A flash item: the variant that is shown and bought, and the phase of its session for this member. */
export function useFlashItem(skuId: string) {
  const shownId = ref(skuId)

  /** The minutes by which this member's start is put back. If the server can't tell, what it said before holds. */
  async function findDelay() {
    const mobileNumber = currentMemberId() && localStore.getMobileNumber()
    if (!mobileNumber) return 0
    const reply = await request.LumoRequest('MS/flash/blacklist/get', { mobileNumber }).catch(ignoreFailure)
    return reply ? amountOf(reply.object?.delayMinute) : (delay.data.value ?? 0)
  }
  const delay: Loading<number> = useLoading(findDelay)

  const item = useLoading(() => findItem(skuId), {
    fallbackText: '访问异常,请重新加载',
    isPublic: true,
    keepsContent: true,
    onLoaded({ variants }) {
      const available = variants.filter(isInStock)
      // A reload keeps the shopper's choice while it is in stock.
      shownId.value = (available.find(({ id }) => id === shownId.value) ?? available[0] ?? variants[0]!).id
    },
  })
  const detail = computed(() => item.data.value?.detail)
  const variants = computed(() => item.data.value?.variants ?? [])
  const shown = computed(() => variants.value.find(({ id }) => id === shownId.value))

  const options = useSkuChoice(
    () => variants.value,
    () => shown.value?.singleCode ?? '',
  )

  function choose(row: number, value: string) {
    const code = options.choose(row, value)
    shownId.value = variants.value.find(({ singleCode }) => singleCode === code)?.id ?? shownId.value
  }

  /** If an option is still open, a toast names it. */
  function checkChoice() {
    if (options.missing.value) showPrompt.LUMOshowToast(`请选择${options.missing.value}`)
    return !options.missing.value
  }

  const load = () => Promise.all([delay.load(), item.load()])

  const hours = computed(() => detail.value?.flashList)
  const ownStart = computed(() => hours.value && readTime(hours.value.startTime) + (delay.data.value ?? 0) * MINUTE)
  /** Undefined until it is known whether this member may buy already. */
  const phase = computed(() => {
    if (!hours.value) return undefined
    const actual = phaseOf(hours.value, serverNow())
    if (actual !== 'running') return actual
    if (delay.data.value === undefined) return undefined
    return serverNow() < ownStart.value! ? 'coming' : actual
  })

  // The countdown ignores the delay on purpose: once the session runs, a delayed member counts down to its end.
  const nextChange = () =>
    hours.value && [hours.value.startTime, hours.value.endTime].map(readTime).find((time) => time > serverNow())
  const { parts } = useCountdown(nextChange)
  useCountdown(ownStart)

  return { ...item, load, detail, variants, shown, phase, timeLeft: parts, options, choose, checkChoice }
}
