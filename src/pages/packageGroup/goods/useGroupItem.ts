import { computed } from 'vue'
import { useCountdown } from '@/common/page/countdown'
import { useLoading } from '@/common/page/loading'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import { pictureAt } from '@/common/values/pictureSize'
import type { Query } from '@/host'
import { SUBSIDY_CAMPAIGN } from '../campaigns'
import { reportView } from '../join/groupEvents'
import { findSkuDetail } from '../join/skuDetail'
import { useSkuAndQuantity } from '../join/useSkuAndQuantity'
import { useOpenGroups } from './useOpenGroups'

export type GroupItemState = ReturnType<typeof useGroupItem>

/** A group item: its detail, the variant and quantity chosen, its open groups and the time it has left. */
export function useGroupItem({ groupItemSkuId = '', show_offered }: Query, isPrivate: boolean) {
  const {
    status,
    problem,
    load,
    data: detail,
  } = useLoading(() => findSkuDetail(groupItemSkuId), {
    isPublic: true,
    keepsContent: true,
    fallbackText: '团购商品详情加载失败,请稍后再试！',
    onLoaded(loaded) {
      reportView(loaded)
      void groups.load()
    },
  })
  const choice = useSkuAndQuantity(() => detail.value, { resetsQuantity: true })

  /** False where shoppers can only open a group of their own. */
  const offersGroups = computed(
    () => isPrivate || (show_offered !== 'no' && String(detail.value?.groupConfig?.configId) !== SUBSIDY_CAMPAIGN),
  )
  const groups = useOpenGroups(() => (offersGroups.value ? detail.value?.groupItemSKU.groupItemId : ''), isPrivate)

  /** The product's record, while its own variant is chosen: its pictures and its price are not those of the others. */
  const ownSingle = computed(() => {
    const { groupItemSKU, single } = detail.value ?? {}
    return String(choice.sku.value?.id) === String(groupItemSKU?.id) ? single : undefined
  })

  /** A variant without a record has one picture. */
  const pictures = computed(() => {
    const sku = choice.sku.value
    if (!sku) return []
    const own = listOf(ownSingle.value?.mobileImage)
    return (own.length ? own : [sku.productImg]).map(pictureAt)
  })

  /** Undefined where no end is shown. */
  const endsAt = computed(() => {
    const endTime = detail.value?.groupItem.endTime
    return (!isPrivate && endTime && readTime(String(endTime))) || undefined
  })
  const countdown = useCountdown(endsAt, { onEnd: load })

  return { status, problem, load, detail, choice, offersGroups, groups, ownSingle, pictures, endsAt, countdown }
}
