import { showPrompt } from '@/common/prompts/showPrompt'
import { host } from '@/host'

const DELAY_MS = 400

/** Shows the loading box only while slow work is pending, so that a quick response does not make the page flash. */
export async function maskIfSlow<Result>(work: Promise<Result>) {
  let hide = () => {}
  const page = host.pages.at(-1)
  const timer = setTimeout(() => {
    if (host.pages.at(-1) === page) hide = showPrompt.showLoading('请稍候...')
  }, DELAY_MS)
  try {
    return await work
  } finally {
    clearTimeout(timer)
    hide()
  }
}
