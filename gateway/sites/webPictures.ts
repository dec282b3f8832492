import type { Hono } from 'hono'

/** Pictures of the shop's web host that are kept with those of the image host. */
export default (site: Hono) => {
  site.get('/h5/uniappImage/newZone/*', (context) => context.redirect(context.req.path.replace('/h5', '/pic')))
}
