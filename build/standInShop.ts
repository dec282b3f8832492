import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'

/** The stand-in shop answers the development server and the pictures of screen tests. */
export const standInShop = (): Plugin => ({
  name: 'stand-in-shop',
  async configureServer(server) {
    let answer: ReturnType<typeof getRequestListener> | undefined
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
