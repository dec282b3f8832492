import type { Hono } from 'hono'

/** The trial activity's share picture lies on the web host. */
export default (site: Hono) => {
  const path = 'uniappImage/seeding/seedingmi.png'
  site.get(`/h5/${path}`, (context) => context.redirect(`/pic/${path}`))
}
