// Builds the client and its stand-in shop into dist/.
import { bin, run } from './install.mjs'

const quiet = ['--mode', 'stand-in', '--logLevel', 'warn', '--emptyOutDir']
run(bin('vite'), ['build', ...quiet, '--outDir', 'dist/client'])
run(bin('vite'), ['build', ...quiet, '--ssr', 'gateway/server.ts', '--outDir', 'dist/shop'])
