/*
 * Gives back what the running shop has stored: uploaded files, whole or in part, and short links
 * as redirects.
 */
import type { Hono } from 'hono'
import { shortLinks, uploads } from '../model/system/served'
import type { OpenShop } from '../shop'

export default (site: Hono, { shop }: OpenShop) => {
  site.get('/pic/upload/:name', async (context) => {
    const file = uploads(shop).get(`upload/${context.req.param('name')}`)
    if (!file) return context.notFound()
    const headers = { 'content-type': file.type, 'accept-ranges': 'bytes' }
    // Safari plays a video only if it can ask for parts of it.
    const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(context.req.header('range') ?? '') ?? []
    // A missing header or another form of range, such as "bytes=-500", gets the whole file.
    if (!from) return context.body(await file.arrayBuffer(), 200, headers)
    // `last` is inclusive but the end of `slice` is not: "bytes=0-1" sends two bytes.
    const last = Math.min(to ? Number(to) : Infinity, file.size - 1)
    const part = await file.slice(Number(from), last + 1).arrayBuffer()
    return context.body(part, 206, { ...headers, 'content-range': `bytes ${from}-${last}/${file.size}` })
  })
  site.get('/h5/s/:id', (context) => {
    const address = shortLinks(shop).get(context.req.param('id'))
    return address ? context.redirect(address) : context.notFound()
  })
}
