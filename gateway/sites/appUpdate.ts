import type { Hono } from 'hono'

/** Reports that the client is always up to date. */
export default (site: Hono) => {
  site.get('/pic/static/yx/index.php/api/system/update', (context) => context.json({ resultCode: 0, data: null }))
}
