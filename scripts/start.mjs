// Installs, builds and serves the client with its stand-in shop: `npm start`, on port 8080 or PORT.
import { installPackages, run } from './install.mjs'

installPackages()
await import('./build.mjs')
run(process.execPath, ['dist/shop/server.js'], { env: { TZ: 'Asia/Shanghai', ...process.env } })
