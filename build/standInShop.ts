import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'

/** Serves the stand-in shop in the development server, and its pictures in screen tests. */
export const standInShop = (): Plugin => ({
  name: 'stand-in-shop',
  configureServer(server) {
    let answer: ReturnType<typeof getRequestListener> | undefined
    // A change restarts the stand-in, which logs everybody out.
    server.watcher.on('change', (file) => {
      if (/[/\\]gateway[/\\]/.test(file)) answer = undefined
    })
    server.middlewares.use(async (request, response, next) => {
      if (!/^\/(api|pic|h5|file|shop|yx|o|score)\//.test(request.url ?? '')) return next()
      try {
        answer ??= getRequestListener((await server.ssrLoadModule('/gateway/site.ts')).openSite().fetch)
        await answer(request, response)
      } catch (error) {
        next(error)
      }
    })
  },
})
