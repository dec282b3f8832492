import { MINI_PROGRAM_DIALOG } from '@/common/order/gates'
import { showPrompt } from '@/common/prompts/showPrompt'
import { Cancelled, platform } from '@/platform'
import { settings } from '@settings'

/** Groups for new customers run in the mini program only. The title marks them; `isNew` only adds a label. */
export const isForNewcomers = ({ productTitle }: { productTitle: string }) => productTitle.includes('新人')

/** Opens a page of the shop's mini program. Where that isn't possible, a dialog asks the shopper to go there. */
export async function openInMiniProgram(path: string) {
  try {
    await platform.wechat.openMiniProgram({ id: settings.miniProgramLaunchId, path })
  } catch (error) {
    if (error instanceof Cancelled) return
    await showPrompt.confirm(MINI_PROGRAM_DIALOG)
  }
}
