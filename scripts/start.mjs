// Installs, builds and serves the client with its stand-in shop: `npm start`, on port 8080 or PORT.
import { bin, installPackages, run } from './install.mjs'

installPackages()
const quiet = ['--mode', 'stand-in', '--logLevel', 'warn']
run(bin('vite'), ['build', ...quiet, '--outDir', 'dist/client', '--emptyOutDir'])
run(bin('vite'), ['build', ...quiet, '--ssr', 'gateway/server.ts', '--outDir', 'dist/shop', '--emptyOutDir'])
run(process.execPath, ['dist/shop/server.js'], { env: { TZ: 'Asia/Shanghai', ...process.env } })
