// Checks types, style and behaviour: `npm test`. Installs what that needs, Chromium too.
import { spawnSync } from 'node:child_process'
import { bin, installPackages, run } from './install.mjs'

installPackages()

const hasChromium = () =>
  process.env.CHROMIUM ||
  ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'].some(
    (name) => spawnSync('sh', ['-c', `command -v ${name}`]).status === 0,
  )

if (!hasChromium()) {
  const isDebian = spawnSync('sh', ['-c', 'command -v apt-get']).status === 0
  if (isDebian && process.getuid?.() === 0) {
    run('apt-get', ['update', '-qq'])
    run('apt-get', ['install', '-y', '-qq', 'chromium'], { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
  } else run(bin('playwright'), ['install', 'chromium'])
}

run(bin('vue-tsc'), ['--noEmit', '-p', 'tsconfig.json'])
run(bin('oxlint'), ['--deny-warnings'])
run(bin('prettier'), ['--check', '--log-level', 'warn', '.'])
run(bin('vitest'), ['run', ...process.argv.slice(2)], { env: { ...process.env, TZ: 'Asia/Shanghai' } })
