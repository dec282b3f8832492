// Builds the demo: the client into dist/client, its stand-in shop into dist/shop. `npm run build` makes a release.
import { runTool } from './run.mjs'

const build = ['build', '--mode', 'stand-in', '--logLevel', 'warn']
runTool('vite', build)
runTool('vite', [...build, '--ssr', 'gateway/server.ts'])
