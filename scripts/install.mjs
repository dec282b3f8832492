// Installs the packages when there are none, or when the list of packages has changed.
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { root, run } from './run.mjs'

// Vite's range, as in package.json. npm itself would only warn.
const [major, minor] = process.versions.node.split('.').map(Number)
if (!((major === 20 && minor >= 19) || (major === 22 && minor >= 12) || major > 22)) {
  console.error(`This project needs Node.js 22.12 or newer, or 20.19; this is ${process.version}.`)
  process.exit(1)
}

const mark = join(root, 'node_modules/.installed')
const wanted = createHash('sha256')
  .update(readFileSync(join(root, 'package-lock.json')))
  .digest('hex')

if (!existsSync(mark) || readFileSync(mark, 'utf8') !== wanted) {
  console.log('Installing the packages …')
  // In a shell, because npm is a batch file on Windows.
  run('npm ci --include=dev --no-audit --no-fund --loglevel=error', [], { shell: true })
  writeFileSync(mark, wanted)
}
