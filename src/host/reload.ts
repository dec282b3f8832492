/**
 * Only a reload brings back a code file that could not be fetched: browsers remember a failed `import()` for the life
 * of the document, and after a deployment the file is gone.
 */

const RELOADED_AT = 'reloadedAt'

/** The client's HTML as the server has it now; nothing while offline, when a reload would end on an error page. */
async function fetchDocument() {
  try {
    const response = await fetch(location.pathname, { cache: 'no-cache' })
    return response.ok ? await response.text() : undefined
  } catch {
    return undefined
  }
}

export const isServerReachable = async () => (await fetchDocument()) !== undefined

/** Reloads unless that was already tried at this address, so that a file that stays missing causes no loop. */
export function reloadOnce() {
  try {
    if (sessionStorage.getItem(RELOADED_AT) === location.href) return
    sessionStorage.setItem(RELOADED_AT, location.href)
  } catch {
    // Without the mark a loop could not be ruled out.
    return
  }
  location.reload()
}

/** Reloads if the server has a newer client than the running one. */
export async function reloadIfOutdated() {
  const entry = document.querySelector('script[type=module][src]')?.getAttribute('src')
  const html = await fetchDocument()
  if (entry && html && !html.includes(entry)) reloadOnce()
}
