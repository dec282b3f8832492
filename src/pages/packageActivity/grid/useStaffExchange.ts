import { shallowRef } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request, toastFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { settings } from '@settings'
import { ownPlayer, STORE_GRID } from './grid'
import type { GridWin } from './useGridWins'

/** The staff confirm with their code that a product was handed over in the store. Without that setting nobody can. */
export function useStaffExchange(pageId: string, reload: () => Promise<void>) {
  const isOffered = pageId === STORE_GRID && !!settings.staffCodes.grid
  /** The prize for which the code is being asked. */
  const chosen = shallowRef<GridWin>()

  const confirm = oneAttempt(async ({ whileOpen }, typedCode: string) => {
    const win = chosen.value
    chosen.value = undefined
    if (!win) return
    if (typedCode !== settings.staffCodes.grid) return showPrompt.LUMOshowToast('密码错误！')
    try {
      const fields = { id: win.id, ...ownPlayer() }
      const options = { login: true, loading: true }
      await whileOpen(request.LumoRequest_add_php('RODUvo/yx/api/Luckdraw/exchange', fields, options))
      await reload()
    } catch (error) {
      toastFailure(error)
    }
  })

  const canHandOver = (win: GridWin) => isOffered && win.isGoods && !win.isIssued
  /** Also by the mini program, so it doesn't depend on the staff code. */
  const wasHandedOver = (win: GridWin) => pageId === STORE_GRID && win.isIssued && !win.isClaimed

  return { canHandOver, wasHandedOver, chosen, confirm }
}
