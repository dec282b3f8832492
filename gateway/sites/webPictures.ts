import type { Hono } from 'hono'

const PATHS = ['/h5/uniappImage/newZone/*', '/h5/uniappImage/seeding/seedingmi.png']

/** Pictures that two hosts serve are kept once. */
export default (site: Hono) => {
  site.on('GET', PATHS, (context) => context.redirect(context.req.path.replace('/h5', '/pic')))
  site.get('/pic/share.webp', (context) => context.redirect('/share.webp'))
}
