// Opens every page and has axe-core look for what people can't read or reach: `npm run axe`, or for one folder
// `npm run axe -- pages/order/`. It uses the browser of the tests.
import './install.mjs'
import { runTool } from './run.mjs'

process.env.AXE = 'yes'
runTool('vitest', ['run', '--project', 'journeys', 'everyPage', '-t', `opens ${process.argv[2] ?? ''}`])
