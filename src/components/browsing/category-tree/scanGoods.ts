/*
 * Scans a code with the platform's scanner and opens what it stands for: a product page, or one of
 * two known web pages in the web view.
 */
import { goodsPage, webPage } from '@/common/links/pageAddresses'
import { browserForm } from '@/common/links/parseAddress'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { platform } from '@/platform'
import { NotOffered } from '@/platform/types'
import { settings } from '@settings'

const openWebView = (type: string, url: string) => schemeHandler.gotoPage(webPage(type, url))

/** Opens the target of one of the shop's own codes; other codes are ignored. */
export function openScanned(text: string) {
  // The code ends at the first delimiter: `shop/sp-123.html?a=1` gives `123`.
  const goods = /shop\/sp-([^./?#&]+)/.exec(text)?.[1]
  if (goods) schemeHandler.gotoPage(goodsPage({ code: goods }))
  else if (browserForm(text) === settings.webPages.appDownload) openWebView('下载app', text)
  else if (browserForm(text) === settings.webPages.webLogin) openWebView('登录web', text)
}

export async function scanGoods() {
  try {
    openScanned(await platform.scanner.scan())
  } catch (error) {
    // Only a scanner that the platform doesn't offer is reported; after other errors the page just
    // stays as it is.
    if (error instanceof NotOffered) showPrompt.LUMOshowToast(error.message)
  }
}
