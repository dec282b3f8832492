import { openHome, schemeHandler } from '@/common/links/schemeHandler'
import { settings } from '@settings'

/** Opens the main page of a pack's campaign, which is configured as an address of the web site or as a deep link. */
export function openVenue(address: string | null | undefined) {
  const { origin, host } = new URL(settings.h5Path)
  const pagesRoot = `${origin}/h5/`
  if (!address || [`https://${host}/`, `http://${host}/`].includes(address)) {
    openHome()
  } else if (address.startsWith(pagesRoot)) schemeHandler.gotoPage(address.replace(pagesRoot, '/'))
  else schemeHandler.openUrl(address)
}
