import type { Hono } from 'hono'
import { mayUpload } from '../model/system/objectStore'
import { uploads } from '../model/system/served'
import type { OpenShop } from '../shop'

const SLOW_UPLOAD = 8000

/** The object store for review videos. "slow" or "refuse" in a file's name makes it behave that way. */
export default (site: Hono, { shop }: OpenShop) => {
  site.post('/file/upload', async (context) => {
    const { key, token, file } = await context.req.parseBody()
    if (typeof key !== 'string' || !mayUpload(shop, key, String(token)))
      return context.json({ error: 'bad token' }, 401)
    if (!(file instanceof File) || !file.type.startsWith('video/')) return context.json({ error: 'not a video' }, 400)
    if (file.name.includes('slow')) await new Promise((resolve) => setTimeout(resolve, SLOW_UPLOAD))
    if (file.name.includes('refuse')) return context.json({ error: 'service unavailable' }, 503)
    uploads(shop).set(key, file)
    return context.json({ key })
  })
}
