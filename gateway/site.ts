import { readFile } from 'node:fs/promises'
import { join, normalize } from 'node:path'
import { Hono } from 'hono'
import { openShop, type OpenShop } from './shop'
import { openWeb } from './web'

const PICTURE_TYPES: Record<string, string> = {
  webp: 'image/webp',
  svg: 'image/svg+xml',
  png: 'image/png',
  jpg: 'image/jpeg',
  webm: 'video/webm',
  mp3: 'audio/mpeg',
}

/** Each file of `sites/` adds routes of its own, such as the payment sheet: `export default (site, shop) => …`. */
type Addition = (site: Hono, shop: OpenShop) => void
const additions = import.meta.glob<Addition>('./sites/*.ts', { eager: true, import: 'default' })

/** The stand-in shop with what a real one has around its gateway: pictures and web pages. */
export function openSite(folder = process.cwd()) {
  const shop = openShop()
  const site = new Hono()

  site.all('/api/*', (context) => shop.fetch(context.req.raw))

  for (const add of Object.values(additions)) add(site, shop)
  site.route('/', openWeb())

  site.get('/pic/*', async (context) => {
    const path = normalize(decodeURIComponent(context.req.path.slice('/pic/'.length)))
    const type = PICTURE_TYPES[path.split('.').at(-1)!]
    if (path.startsWith('..') || !type) return context.notFound()
    try {
      const picture = await readFile(join(folder, 'gateway/pictures', path))
      return context.body(new Uint8Array(picture), 200, { 'content-type': type, 'cache-control': 'max-age=86400' })
    } catch {
      return context.notFound()
    }
  })

  return Object.assign(site, { shop })
}
