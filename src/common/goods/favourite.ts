/*
 * Keeps a heart in step with the server for whichever variant is shown. A change of variant or a
 * show starts a check, and a tap saves the opposite state and then asks the server if the outcome
 * is in doubt. Checks and saves overlap, so a check writes its result only while it is the newest,
 * and a save only while its variant is still shown.
 */
import { ref, watch } from 'vue'
import { requireLogin } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { ignoreFailure, request } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { onShow } from '@/host'

interface Product {
  singleCode: string
  productCode: string
}

/**
 * isCollected is the wanted state: true adds, false deletes.
 */
export function saveFavourite({ singleCode, productCode }: Product, isCollected: boolean, { loading = true } = {}) {
  const options = { login: true, loading }
  const added = { singleCode, productCode: productCode || undefined, inserter: 'accessToken' } as const
  return isCollected
    ? request.LumoRequest('MEMBERTK/collect/v1/add', added, options)
    : request.LumoRequest('MEMBERTK/collect/v1/delete', { singleCode, operatorName: 'accessToken' }, options)
}

async function isFavourite(singleCode: string) {
  return !!(await request.LumoRequest('MEMBERTK/collect/v1/isCollect', { singleCode }, { login: true })).object
}

/** The heart of a product page. It follows the variant shown, and is checked again at each show (after a login, say). */
export function useFavourite(shown: () => Product | undefined, onAdded?: () => void) {
  const isCollected = ref(false)
  const startCheck = newestOnly()
  /** Tapped before the product had arrived. */
  let isDue = false

  async function check() {
    // Taken before the early return, so that clearing the heart also outdates a check still under
    // way.
    const isCurrent = startCheck()
    const singleCode = shown()?.singleCode
    if (!singleCode || !isLogin()) return void (isCollected.value = false)
    try {
      const isHeld = await isFavourite(singleCode)
      if (isCurrent()) isCollected.value = isHeld
    } catch (error) {
      ignoreFailure(error)
    }
  }

  watch(
    () => shown()?.singleCode,
    () => {
      // Cleared at once, or the new variant would wear the old one's heart until its check ends.
      isCollected.value = false
      void check()
      // Runs after the reset, so the repeated tap always means adding.
      if (isDue) void toggle()
    },
  )
  onShow(() => void check())

  const toggle = oneAttempt(async () => {
    if (!requireLogin()) return
    const product = shown()
    // Set by a tap without a product and cleared by the next one with a product, so a tap is
    // repeated once.
    isDue = !product
    if (!product) return
    // Fixed before waiting, because a check or a switch may change the heart during the save.
    const wanted = !isCollected.value
    try {
      await ensureDone(saveFavourite(product, wanted), async () => (await isFavourite(product.singleCode)) === wanted)
    } catch (error) {
      ignoreFailure(error)
      return showPrompt.LUMOshowToast('操作失败')
    }
    showPrompt.LUMOshowToast(wanted ? '收藏成功!' : '已取消收藏！')
    if (shown()?.singleCode !== product.singleCode) return
    // A check that is still on its way would bring back the old state.
    startCheck()
    isCollected.value = wanted
    if (wanted) onAdded?.()
  })

  return { isCollected, toggle }
}
