import { createServer } from 'node:http'
import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { openSite } from './site'

const port = Number(process.env.PORT ?? 8080)
const client = 'dist/client'
// Before the shop, so that its replies are small too.
const site = new Hono().use(compress()).route('/', openSite())

site.use('/assets/*', async (context, next) => {
  await next()
  context.header('cache-control', 'max-age=31536000, immutable')
})
site.use('*', serveStatic({ root: client }))
site.get('/', serveStatic({ path: join(client, 'index.html') }))

createServer(getRequestListener(site.fetch)).listen(port, () => {
  console.log(`禾岚栖町 is open: http://localhost:${port}`)
})
