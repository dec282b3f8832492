import { expect, it } from 'vitest'
import { demoLinks } from './pages/development/demoLinks'
import { table } from './table'

// A row with neither a screen nor a demo address is a page that is not built yet. A misnamed screen is never
// mistaken for that: its file has no row.
const rows = Object.entries(table.rows).map(([route, { screen }]) => ({ route, screen: screen ?? route }))
const built = rows.filter(({ screen }) => screen in table.screens).map(({ route }) => route)
const withDemo = demoLinks('').map(({ route }) => route)

it('has a row for every screen file', () => {
  const strays = Object.keys(table.screens).filter((file) => !rows.some(({ screen }) => screen === file))
  expect(strays, 'Name the file as its row in pages.ts, or move it into component/').toEqual([])
})

it('has the file of every screen that a row borrows', () => {
  const broken = rows.filter(({ route, screen }) => screen !== route && !built.includes(route))
  expect(broken, '`screen` is the path of a file below src/, without ".vue"').toEqual([])
})

it('has a demo address for every built page', () => {
  const missing = built.filter((route) => !withDemo.includes(route))
  expect(missing, "Add these pages to their folder's demo.ts").toEqual([])
})

it('has a row and a screen for every demo address', () => {
  const strays = withDemo.filter((route) => !built.includes(route))
  expect(strays, 'A key in demo.ts is the key of a built page in pages.ts').toEqual([])
})
