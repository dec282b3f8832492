/*
 * Fills the two maps directly and requests the matching paths, to check that the site reads from
 * them.
 */
import { expect, it } from 'vitest'
import { openSite } from '../../site'
import { shortLinks, uploads } from './served'

it('serves uploaded pictures under the image root, and redirects short links', async () => {
  const site = openSite()
  const { shop } = site.shop
  // The key leaves out `/pic/`, just as the short link below is stored by its last segment alone.
  uploads(shop).set('upload/1.png', new File(['picture'], 'a.png', { type: 'image/png' }))
  shortLinks(shop).set('0001', 'https://shop.test/h5/pages/my/setPage')

  const picture = await site.request('/pic/upload/1.png')
  expect([picture.headers.get('content-type'), await picture.text()]).toEqual(['image/png', 'picture'])
  expect((await site.request('/h5/s/0001')).headers.get('location')).toBe('https://shop.test/h5/pages/my/setPage')
  expect((await site.request('/pic/upload/2.png')).status).toBe(404)
})
