import type { LoadScreen, PageRow, PageTable } from './host'

/** Every folder lists its pages in its `pages.ts`; a screen's file path is its page's route. */
const folders = import.meta.glob<Record<string, PageRow>>(['./pages/**/pages.ts', '!./pages/development/**'], {
  eager: true,
  import: 'default',
})
type Screen = Awaited<ReturnType<LoadScreen>>
const screens = {
  ...import.meta.glob<Screen>(['./pages/**/*.vue', '!./pages/**/component/**', '!./pages/development/**']),
  // Two pages are in component folders; in a single glob the exclusion would hide them.
  ...import.meta.glob<Screen>([
    './pages/login/component/getH5Code.vue',
    './pages/poster/component/payTransferView.vue',
  ]),
}

// Developer pages. The condition is a build-time constant, so a release leaves them out.
if (import.meta.env.DEV || import.meta.env.MODE === 'stand-in' || import.meta.env.SHOP_DEBUG === 'yes') {
  Object.assign(folders, import.meta.glob('./pages/development/pages.ts', { eager: true, import: 'default' }))
  Object.assign(screens, import.meta.glob('./pages/development/*.vue'))
}

const withoutEnding = (file: string) => file.replace(/^\.\//, '').replace(/\.vue$/, '')

export const table: PageTable = {
  rows: Object.fromEntries(
    Object.entries(folders).flatMap(([file, rows]) =>
      Object.entries(rows).map(([name, row]) => [file.slice(2).replace(/pages\.ts$/, name), row]),
    ),
  ),
  screens: Object.fromEntries(Object.entries(screens).map(([file, load]) => [withoutEnding(file), load])),
}
