/*
 * Builds the page index from the host's table of routes and attaches the demo links whose route is
 * exactly the same. An empty search keeps every page.
 */
import { host } from '@/host'
import { demoLinks, folderOf } from './demoLinks'

/** The pages whose path or title contains `search`, by folder, built ones first. */
export function pageIndex(search: string) {
  const links = demoLinks(location.origin)
  const { rows, screens } = host.getTable()
  // A row without `screen` counts as built if its own route is in `screens`.
  const pages = Object.entries(rows)
    .filter(([route, { title = '' }]) => `${route} ${title}`.toLowerCase().includes(search.trim().toLowerCase()))
    .map(([route, { title, screen = route }]) => ({
      route,
      name: route.split('/').at(-1)!,
      title,
      isBuilt: screen in screens,
      links: links.filter((link) => link.route === route),
    }))
    .sort((first, second) => Number(second.isBuilt) - Number(first.isBuilt))

  // `filter` keeps the order of `pages`, so built ones stay first within a folder.
  return [...new Set(pages.map(({ route }) => folderOf(route)))]
    .sort((first, second) => first.localeCompare(second))
    .map((name) => ({ name, pages: pages.filter(({ route }) => folderOf(route) === name) }))
}
