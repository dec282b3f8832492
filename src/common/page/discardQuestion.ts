import type { Ref } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { closeOnBack } from '@/host'

/**
 * For a form that keeps no copy of what was written: back asks before it discards changes. Returns the action for the
 * title bar's own back button.
 */
export function useDiscardQuestion(hasChanges: Ref<boolean>) {
  async function close() {
    const staysOpen =
      hasChanges.value &&
      (await showPrompt.confirm({
        message: '写好的内容不会保留，确定离开吗？',
        confirmText: '继续填写',
        cancelText: '离开',
        unanswered: true,
      }))
    if (!staysOpen) schemeHandler.navigateBack()
  }
  closeOnBack(hasChanges, () => void close())

  return close
}
