import type { Demos } from '@/host'

interface DemoLink {
  route: string
  /** Empty for a page with a single address. */
  state: string
  address: string
}

const folders = import.meta.glob<Demos>('/src/pages/**/demo.ts', { eager: true, import: 'default' })

/** The demo addresses of all folders, for a client that is served from `origin`. */
export function demoLinks(origin: string): DemoLink[] {
  return Object.entries(folders).flatMap(([file, demos]) =>
    Object.entries(demos).flatMap(([name, queries]) => {
      const route = file.slice('/src/'.length, -'demo.ts'.length) + name
      return Object.entries(typeof queries === 'string' ? { '': queries } : queries).map(([state, query]) => ({
        route,
        state,
        address: `/${route}${query && '?'}${query.replaceAll('{origin}', encodeURIComponent(origin))}`,
      }))
    }),
  )
}

/** The name of the page's folder; pages that lie directly in `src/pages` give "pages". */
export const folderOf = (route: string) => route.split('/').slice(0, -1)[1] ?? 'pages'
