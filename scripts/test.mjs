// Checks types, style and behaviour: `npm test`. Installs what that needs, Chromium too.
import './install.mjs'
import { findChromium } from './chromium.mjs'
import { findProgram, run, runTool } from './run.mjs'

function installChromium() {
  if (process.getuid?.() === 0 && findProgram('apt-get')) {
    // As root this is probably a bare container, which also lacks the libraries that Playwright's download needs.
    console.log('No Chromium was found: installing it on this system with apt-get. CHROMIUM names one of your own.')
    run('apt-get', ['update', '-qq'])
    run('apt-get', ['install', '-y', '-qq', 'chromium'], { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
  } else {
    console.log("No Chromium was found: using Playwright's, downloaded on first use. CHROMIUM names one of your own.")
    runTool('playwright', ['install', 'chromium'])
  }
}

if (!findChromium()) installChromium()

runTool('vue-tsc', ['--noEmit', '-p', 'tsconfig.json'])
runTool('oxlint', ['--deny-warnings'])
runTool('prettier', ['--check', '--log-level', 'warn', '.'])
runTool('vitest', ['run', ...process.argv.slice(2)], { env: { ...process.env, TZ: 'Asia/Shanghai' } })
