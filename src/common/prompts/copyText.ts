import { platform } from '@/platform'
import { showPrompt } from './showPrompt'

/** Copies the text and tells the shopper whether that worked. Browsers allow it only shortly after a tap. */
export async function copyText(text: string, { success = '复制成功', failure = '复制失败' } = {}) {
  try {
    await platform.clipboard.write(text)
    showPrompt.LUMOshowToast(success)
  } catch {
    showPrompt.LUMOshowToast(failure)
  }
}
