import { createServer } from 'node:http'
import { join } from 'node:path'
import { getRequestListener } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { compress } from 'hono/compress'
import { openSite } from './site'

const port = Number(process.env.PORT ?? 8080)
const client = 'dist/client'
const site = openSite()

site.use(compress())
site.use('/assets/*', async (context, next) => {
  await next()
  context.header('cache-control', 'max-age=31536000, immutable')
})
site.use('*', serveStatic({ root: client }))
site.get('/', serveStatic({ path: join(client, 'index.html') }))

createServer(getRequestListener(site.fetch)).listen(port, () => {
  console.log(`禾岚栖町 is open: http://localhost:${port}`)
})
