import { readFile } from 'node:fs/promises'
import { join, normalize } from 'node:path'
import { Hono } from 'hono'
import { openShop } from './shop'

const PICTURE_TYPES: Record<string, string> = {
  webp: 'image/webp',
  svg: 'image/svg+xml',
  png: 'image/png',
  jpg: 'image/jpeg',
  webm: 'video/webm',
  mp3: 'audio/mpeg',
}

/** The stand-in shop with what a real one has around its gateway: pictures, web pages, short links. */
export function openSite(folder = process.cwd()) {
  const shop = openShop()
  const site = new Hono()

  site.all('/api/*', (context) => shop.fetch(context.req.raw))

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

  // Share links and QR codes name the page below the web root.
  site.get('/h5/pages/*', (context) => {
    const { pathname, search } = new URL(context.req.url)
    return context.redirect(`/#${pathname.slice('/h5'.length)}${search}`)
  })

  return Object.assign(site, { shop })
}
