// The yardstick: a page without a framework that shows the client's own pictures, names and prices after one request.
import { once } from 'node:events'
import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import { gzipSync } from 'node:zlib'
import { LIST_LENGTH } from './shops.mjs'

const html = readFileSync(new URL('bare.html', import.meta.url))

/** `content` is what `readContent` found in the client at `pictureOrigin`. */
export async function serveBarePage({ pictures, listTop, cards, linked }, pictureOrigin) {
  // A card's position becomes its id, so the third card is served at `/api/goods/2` and carries
  // `id: 2` in both lists.
  const goods = cards.map((card, id) => ({ ...card, id }))
  const routes = new Map()
  const addText = (path, type, text) => {
    const headers = { 'content-type': type, 'content-encoding': 'gzip', 'cache-control': 'no-store' }
    // Compressing once here leaves a request with nothing but a lookup of finished bytes.
    routes.set(path, { headers, body: gzipSync(text) })
  }
  const addJson = (path, value) => addText(path, 'application/json', JSON.stringify(value))

  addText('/', 'text/html', html)
  addJson('/api/home', { pictures, listTop, goods: goods.slice(0, 20) })
  // The goods repeat until the list is full: with 20 cards, entry 20 is card 0 again, with the
  // same id.
  addJson('/api/list', { goods: Array.from({ length: LIST_LENGTH }, (_, index) => goods[index % goods.length]) })
  addJson('/api/goods/linked', linked)
  for (const one of goods) addJson(`/api/goods/${one.id}`, one)

  const addresses = [...pictures, ...cards].map(({ picture }) => picture).concat(linked.largePicture)
  for (const address of addresses) {
    const response = await fetch(pictureOrigin + address)
    const headers = { 'content-type': response.headers.get('content-type'), 'cache-control': 'max-age=86400' }
    // The query is cut from the key because the lookup below cuts it from the request too.
    // Addresses that differ only in their query share one route, and the last one fetched wins.
    routes.set(address.split('?')[0], { headers, body: Buffer.from(await response.arrayBuffer()) })
  }

  const server = createServer((request, response) => {
    const route = routes.get(request.url.split('?')[0])
    response.writeHead(route ? 200 : 404, route?.headers).end(route?.body)
  })
  // Port 0 lets the system pick a free port, which can be read only once the server is listening.
  // `unref` keeps the open server from holding the process alive.
  await once(server.listen(0, '127.0.0.1').unref(), 'listening')
  return `http://127.0.0.1:${server.address().port}`
}
