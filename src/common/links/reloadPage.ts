import { host, runHooks } from '@/host'

/** Refreshes the top page after a login in the background. The page is not recreated, so typed input stays. */
export async function reloadPage() {
  const page = host.pages.at(-1)
  if (page?.isTab) await page.exposed.refreshData?.()
  else if (page?.shown) await runHooks(page, 'show')
}
