// Installs, builds and serves the client with its stand-in shop: `npm start`, on port 8080 or PORT.
import './install.mjs'
import './build.mjs'

await import('../dist/shop/server.js')
