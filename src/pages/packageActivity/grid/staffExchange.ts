import { showPrompt } from '@/common/prompts/showPrompt'
import { request, toastFailure } from '@/common/server/request'
import { settings } from '@settings'
import { ownPlayer, STORE_GRID } from './grid'
import type { GridWin } from './useGridWins'

/**
 * A member of staff confirms with the staff code that a product was handed over in the store. Resolves to whether the
 * server noted it. No screen offers this step.
 */
export async function exchangeInStore(pageId: string, win: GridWin, typedCode: string) {
  if (pageId !== STORE_GRID || !win.isGoods || win.isIssued) return false
  if (!settings.gridStaffCode || typedCode !== settings.gridStaffCode) {
    showPrompt.LUMOshowToast('密码错误！')
    return false
  }
  try {
    await request.LumoRequest_add_php(
      'RODUvo/yx/api/Luckdraw/exchange',
      { id: win.id, ...ownPlayer() },
      { login: true },
    )
    return true
  } catch (error) {
    toastFailure(error)
    return false
  }
}
