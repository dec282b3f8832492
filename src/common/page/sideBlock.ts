import { showPrompt } from '@/common/prompts/showPrompt'
import type { Loading } from './loading'

type Source = Pick<Loading<unknown>, 'load' | 'status' | 'problem'>

/** Loads a page's content and a side block. The block's failure is a toast, unless the page shows its failure box. */
export async function loadWithSideBlock(content: Source, side: Source) {
  await Promise.all([content.load(), side.load()])
  if (content.status.value === 'ready' && side.problem.value) showPrompt.LUMOshowToast(side.problem.value)
}
