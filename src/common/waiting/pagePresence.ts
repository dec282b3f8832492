import { getCurrentScope } from 'vue'
import { currentPage, host } from '@/host'

/**
 * Lets code that resumes after a wait ask what became of its page. Call it during setup. Without a page, as in rule
 * tests, stopping the surrounding `effectScope` counts as closing it.
 */
export function usePagePresence() {
  const page = currentPage()
  const scope = getCurrentScope()
  const isClosed = () => (page ? !page.isTab && !host.pages.includes(page) : scope?.active === false)
  const isOnTop = () => (page ? host.pages.at(-1) === page : !isClosed())
  return { isClosed, isOnTop }
}
