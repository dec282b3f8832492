/*
 * Compares the page table with the screen files, the demo addresses and the addresses written in
 * the source code. The checks mostly run in both directions, and each collects its mismatches into
 * a list, so that a failure names them all.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { demoLinks } from './pages/development/demoLinks'
import { table } from './table'

/**
 * A row without a `screen` has its file at its own route.
 */
const rows = Object.entries(table.rows).map(([route, { screen }]) => ({ route, screen: screen ?? route }))
const routes = rows.map(({ route }) => route)
const withDemo = demoLinks('').map(({ route }) => route)

it('has a row for every screen file', () => {
  const strays = Object.keys(table.screens).filter((file) => !rows.some(({ screen }) => screen === file))
  expect(strays, 'Name the file as its row in pages.ts, or move it into component/').toEqual([])
})

it('has a screen file for every row', () => {
  const missing = rows.filter(({ screen }) => !(screen in table.screens))
  expect(missing, 'A screen lies below src/ at its route, or at the `screen` of its row, plus ".vue"').toEqual([])
})

it('has a name for every page', () => {
  // `name` falls back to `title`, so a row fails only if it has neither.
  const nameless = Object.entries(table.rows).filter(([, { title, name = title }]) => name === undefined)
  expect(nameless, 'The event log needs a `title` or a `name` in pages.ts').toEqual([])
})

it('has a demo address for every page', () => {
  const missing = routes.filter((route) => !withDemo.includes(route))
  expect(missing, "Add these pages to their folder's demo.ts").toEqual([])
})

it('has a row for every demo address', () => {
  const strays = withDemo.filter((route) => !routes.includes(route))
  expect(strays, 'A key in demo.ts is the key of a page in pages.ts').toEqual([])
})

it('has a row for every page address that is written out in the code', () => {
  // The folders are relative paths, so the tests must run from the directory that holds them.
  const files = ['src', 'gateway', 'public/hybrid'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => `${folder}/${name}`),
  )
  // The lookbehind leaves out `.test.ts` and `.screen.ts` files, whose addresses may be made up.
  const code = files.filter((file) => /(?<!\.(test|screen))\.(ts|vue|html)$/.test(file))
  // Finds only complete addresses: '/pages/my/setPage?a=1' gives "pages/my/setPage", while a path
  // that goes on with "/${" is passed over.
  const strays = code.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/['"`}#]\/(pages\/[\w/]+\w)(?=['"`?&#])/g)]
      .filter(([, route]) => !routes.includes(route!))
      .map(([, route]) => `${file}: ${route}`),
  )
  expect(strays).toEqual([])
})
