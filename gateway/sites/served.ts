import type { Hono } from 'hono'
import { shortLinks, uploads } from '../model/served'
import type { OpenShop } from '../shop'

export default (site: Hono, { shop }: OpenShop) => {
  site.get('/pic/upload/:name', async (context) => {
    const picture = uploads(shop).get(`upload/${context.req.param('name')}`)
    if (!picture) return context.notFound()
    return context.body(await picture.arrayBuffer(), 200, { 'content-type': picture.type })
  })
  site.get('/h5/s/:id', (context) => {
    const address = shortLinks(shop).get(context.req.param('id'))
    return address ? context.redirect(address) : context.notFound()
  })
}
