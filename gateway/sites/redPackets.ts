import type { Hono } from 'hono'

const FOLDERS = ['/pic/activity/2022/11/*', '/pic/activity/2024/redPacketDilated/*']

/** The client names the red packets' pictures as PNG files; the stand-in keeps them as WebP, which is far smaller. */
export default (site: Hono) => {
  site.on('GET', FOLDERS, async (context, next) => {
    const { path } = context.req
    return path.endsWith('.png') ? context.redirect(path.replace(/png$/, 'webp')) : next()
  })
}
