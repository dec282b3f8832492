// Opens every page and has axe-core look for what people can't read or reach: `npm run axe`, or for one folder
// `npm run axe -- pages/order/`. It uses the browser of the tests.
import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import './install.mjs'
import { root, runTool } from './run.mjs'

const [, , pages = ''] = process.argv
// A page's address is the path of its screen.
const screens = readdirSync(join(root, 'src'), { recursive: true }).filter((file) => file.endsWith('.vue'))
if (!screens.some((file) => join('src', file).startsWith(join('src', pages)))) {
  console.error(`No page begins with "${pages}"`)
  process.exit(1)
}
process.env.AXE = 'yes'
runTool('vitest', ['run', '--project', 'journeys', 'everyPage', '-t', `opens ${pages}`])
