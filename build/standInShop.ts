import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'

/** The stand-in shop answers the development server and the pictures of screen tests. */
export const standInShop = (): Plugin => ({
  name: 'stand-in-shop',
  configureServer(server) {
    let answer: ReturnType<typeof getRequestListener> | undefined
    // A changed shop opens anew, with nobody logged in.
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
