import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'

/** Serves the stand-in shop in the development server, and its pictures in screen tests. */
export const standInShop = (): Plugin => ({
  name: 'stand-in-shop',
  configureServer(server) {
    let answer: Promise<ReturnType<typeof getRequestListener>> | undefined
    const openSite = async () => getRequestListener((await server.ssrLoadModule('/gateway/site.ts')).openSite().fetch)
    // A change restarts the stand-in, which logs everybody out.
    server.watcher.on('all', (_, file) => {
      if (/[/\\]gateway[/\\]/.test(file)) answer = undefined
    })
    server.middlewares.use(async (request, response, next) => {
      if (!/^\/(api|pic|h5|file|shop|yx|o|score)\//.test(request.url ?? '')) return next()
      try {
        answer ??= openSite()
        await (
          await answer
        )(request, response)
      } catch (error) {
        answer = undefined
        next(error)
      }
    })
    // A short test can end while the stand-in still loads: closing then would log an error for each waiting picture.
    const { close } = server
    server.close = async () => {
      await Promise.allSettled([answer])
      await close()
    }
  },
})
