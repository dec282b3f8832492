import { host, writeQuery, type Page, type Query } from '@/host'

/**
 * Changes values in a page's query and in its address, where a reload finds them: phones often reload a page that was
 * behind another app.
 */
export function changeQuery(page: Page, values: Query) {
  Object.assign(page.query, values)
  host.setAddress(page, `/${page.route}?${writeQuery(page.query)}`)
}
