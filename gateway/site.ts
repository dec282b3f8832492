import { join } from 'node:path'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { openShop, type OpenShop } from './shop'
import { openWeb } from './web'

/** Each file of `sites/` adds routes of its own, such as the payment sheet: `export default (site, shop) => …`. */
type Addition = (site: Hono, shop: OpenShop) => void
const additions = import.meta.glob<Addition>('./sites/*.ts', { eager: true, import: 'default' })

/** The stand-in shop plus what surrounds a real gateway: pictures and web pages. */
export function openSite(folder = process.cwd()) {
  const shop = openShop({ isRough: process.env.ROUGH === 'yes' })
  const site = new Hono()

  // A client on another origin needs this of the gateway, the pay host and the picture hosts alike.
  site.use(cors({ allowHeaders: ['content-type', 'orv-useragent'], maxAge: 7200 }))

  site.all('/api/*', (context) => shop.fetch(context.req.raw))

  for (const add of Object.values(additions)) add(site, shop)
  site.route('/', openWeb())

  site.use(
    '/pic/*',
    serveStatic({
      root: join(folder, 'gateway/pictures'),
      rewriteRequestPath: (path) => path.slice('/pic'.length),
      onFound: (_, context) => context.header('cache-control', 'max-age=86400'),
    }),
    async (context) => context.notFound(),
  )

  return Object.assign(site, { shop })
}
