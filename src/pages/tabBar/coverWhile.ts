import { showPrompt } from '@/common/prompts/showPrompt'

const MOMENT = 400

/** Covers the page when an answer takes longer than a moment; a quick one does not blink. */
export async function coverWhile<Result>(answer: Promise<Result>) {
  let uncover = () => {}
  const timer = setTimeout(() => (uncover = showPrompt.showLoading('请稍候...')), MOMENT)
  try {
    return await answer
  } finally {
    clearTimeout(timer)
    uncover()
  }
}
