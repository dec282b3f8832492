// Checks types, style and behaviour: `npm test`. Installs what that needs, Chromium too.
import './install.mjs'
import { findChromium } from './chromium.mjs'
import { findProgram, run, runTool, startTool } from './run.mjs'

function installChromium() {
  if (process.getuid?.() === 0 && findProgram('apt-get')) {
    // As root this is probably a bare container, which also lacks the libraries that Playwright's download needs.
    console.log('No Chromium was found: installing it on this system with apt-get. CHROMIUM names one of your own.')
    const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
    run('apt-get', ['update', '-qq'])
    run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium-headless-shell'], { env })
  } else {
    console.log("No Chromium was found: using Playwright's, downloaded on first use. CHROMIUM names one of your own.")
    runTool('playwright', ['install', '--only-shell', 'chromium'])
  }
}

if (!findChromium()) installChromium()

// These run beside the tests. What they find is printed last, where nobody overlooks it.
const checks = {
  types: startTool('vue-tsc', ['--noEmit', '-p', 'tsconfig.json']),
  lint: startTool('oxlint', ['--deny-warnings']),
  unused: startTool('knip', []),
  'format:check': startTool('prettier', ['--check', '--log-level', 'warn', '.']),
}
const tests = await startTool('vitest', ['run', ...process.argv.slice(2)], { stdio: 'inherit' })
if (!tests.passed) process.exitCode = 1

for (const [name, check] of Object.entries(checks)) {
  const { passed, output } = await check
  if (passed) continue
  console.error(`\nnpm run ${name} failed:\n${output}`)
  process.exitCode = 1
}
