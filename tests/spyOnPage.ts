import { beforeEach, vi } from 'vitest'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'

/** Call it at the top of a test file. Records each test's toasts and the pages that it would open. */
export function spyOnPage() {
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
  const gotoPage = vi.spyOn(schemeHandler, 'gotoPage').mockReturnValue()
  beforeEach(() => void vi.clearAllMocks())
  return { toast, gotoPage }
}
