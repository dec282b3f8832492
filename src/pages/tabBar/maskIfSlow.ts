import { showPrompt } from '@/common/prompts/showPrompt'

const DELAY_MS = 400

/** Shows the loading box only while slow work is pending, so that a quick response does not make the page flash. */
export async function maskIfSlow<Result>(work: Promise<Result>) {
  let hide = () => {}
  const timer = setTimeout(() => (hide = showPrompt.showLoading('请稍候...')), DELAY_MS)
  try {
    return await work
  } finally {
    clearTimeout(timer)
    hide()
  }
}
