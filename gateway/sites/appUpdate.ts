import type { Hono } from 'hono'

/** The client is always the newest one. */
export default (site: Hono) => {
  site.get('/pic/static/yx/index.php/api/system/update', (context) => context.json({ resultCode: 0, data: null }))
}
