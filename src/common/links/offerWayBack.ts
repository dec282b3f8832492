import type { Question } from '@/common/prompts/dialog'
import { showPrompt } from '@/common/prompts/showPrompt'
import { schemeHandler } from './schemeHandler'

/** For a page that cannot go on: a dialog whose only button goes back. The phone's back closes only the dialog. */
export async function offerWayBack(question: Omit<Question, 'cancelText'>) {
  if (await showPrompt.confirm({ ...question, cancelText: '' })) schemeHandler.navigateBack()
}
