import { host, runHooks } from '@/host'

/** After the session was renewed under an open page. Nothing is opened anew: what was typed stays. */
export async function reloadPage() {
  const page = host.pages.at(-1)
  if (page?.isTab) await page.exposed.refreshData?.()
  else if (page?.shown) await runHooks(page, 'show')
}
