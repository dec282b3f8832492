import { spawnSync } from 'node:child_process'
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, resolve } from 'node:path'
import { expect, it, onTestFinished } from 'vitest'

const refused = {
  'src/common/values/upward.ts': `export { x } from '@/common/server/request'`,
  'src/common/page/lazy.ts': `export const x = () => import('@/components/basics/page-bar/page-bar.vue')`,
  'src/common/goods/facade.ts': `export { x } from '../util'`,
  'src/common/stray.ts': `export { x } from './values/dates'`,
  'src/store/server.ts': `export { x } from '@/common/server/request'`,
  'src/pages/my/relative.vue': `<script setup lang="ts">\nimport '../order/useCheckout'\n</script>`,
  'src/pages/my/secondWay.ts': `export { x } from '@/common/server/failure'`,
  'src/pages/my/standIn.ts': `export { x } from '@gateway/kit'`,
  'gateway/model/order/client.ts': `export { x } from '../../../src/common/values/prices'`,
  'gateway/services/order/sibling.ts': `export { x } from './orders'`,
}
const allowed = {
  'src/pages/my/component/own.ts': `export { x } from '../useSettings'`,
  'src/common/order/downward.ts': `export { x } from '@/common/coupons/coupons'`,
  'gateway/services/order/typed.ts': `export type { X } from '../../../src/pages/order/calls'`,
}

it('makes the linter refuse imports against the direction, and only those', () => {
  const project = mkdtempSync(join(tmpdir(), 'imports-'))
  onTestFinished(() => rmSync(project, { recursive: true }))
  for (const file of ['.oxlintrc.json', 'build/importDirection.mjs']) cpSync(file, join(project, file))
  for (const [file, code] of Object.entries({ ...refused, ...allowed })) {
    mkdirSync(dirname(join(project, file)), { recursive: true })
    writeFileSync(join(project, file), code)
  }

  const linter = resolve('node_modules/oxlint/bin/oxlint')
  const { stdout } = spawnSync(process.execPath, [linter, '--format', 'unix'], { cwd: project, encoding: 'utf8' })

  const reported = stdout.split('\n').filter((line) => line.includes('import-direction'))
  expect(reported.map((line) => line.split(':')[0]).sort()).toEqual(Object.keys(refused).sort())
})
