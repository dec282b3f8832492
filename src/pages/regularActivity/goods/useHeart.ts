/*
 * Switches a product's collected state on the server and mirrors it in a local flag. The flag
 * changes only once the server has answered, so a failed call leaves the heart as it was.
 */
import { ref } from 'vue'
import { saveFavourite } from '@/common/goods/favourite'
import type { GoodsListItem } from '@/common/goods/listRecords'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, refusedWith } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'

const ALREADY_COLLECTED = -101202

/** The heart of a card. It starts empty: the list doesn't say what the member has collected. */
export function useHeart(item: () => Pick<GoodsListItem, 'singleCode' | 'groupCode'>) {
  const isCollected = ref(false)

  const toggle = oneAttempt(async () => {
    if (!requireLogin()) return
    // Read at each tap, so the heart follows the card's current item.
    const { singleCode, groupCode } = item()
    if (!singleCode || !groupCode) return showPrompt.LUMOshowToast('缺少必要参数')
    try {
      await saveFavourite({ singleCode, productCode: groupCode }, !isCollected.value, { loading: false })
      isCollected.value = !isCollected.value
    } catch (error) {
      ignoreFailure(error)
      if (!refusedWith(error, ALREADY_COLLECTED)) return showPrompt.LUMOshowToast('操作失败')
      // Set rather than flipped: the server says the product is collected, so the member sees the
      // success message instead of an error.
      isCollected.value = true
    }
    return showPrompt.LUMOshowToast(isCollected.value ? '收藏成功!' : '已取消收藏！')
  })

  return { isCollected, toggle }
}
