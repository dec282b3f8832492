import { createServer } from 'node:http'
import { getRequestListener } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { openSite } from './site'

const port = Number(process.env.PORT ?? 8080)
// Anybody who reaches the stand-in can log in with the demo's codes, so it is not open to the network by default.
const address = process.env.LISTEN_ADDRESS || '127.0.0.1'
// Registered before the shop, so that its responses are compressed too.
const site = new Hono().use(compress()).route('/', openSite())

// Assets have a hash in their names. Anything else, and a missing asset, may change with the next build.
site.use('*', async (context, next) => {
  await next()
  const isFoundAsset = context.req.path.startsWith('/assets/') && context.res.ok
  context.header('cache-control', isFoundAsset ? 'max-age=31536000, immutable' : 'no-cache')
})
site.use('*', serveStatic({ root: 'dist/client' }))

createServer(getRequestListener(site.fetch))
  .listen(port, address, () => console.log(`禾岚栖町 is open: http://localhost:${port}`))
  .on('error', ({ message }) => {
    console.error(`The shop could not be opened (${message}). PORT chooses another port.`)
    process.exit(1)
  })
