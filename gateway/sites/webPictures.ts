import type { Hono } from 'hono'

const PATHS = ['/h5/uniappImage/newZone/*', '/h5/uniappImage/seeding/seedingmi.png']

/** Pictures of the shop's web host that are kept with those of the image host. */
export default (site: Hono) => {
  site.on('GET', PATHS, (context) => context.redirect(context.req.path.replace('/h5', '/pic')))
}
