// @vitest-environment node
import { expect, it } from 'vitest'
import { openSite } from '../../site'
import { HOUR } from '../../time'
import { permitUpload } from './objectStore'

// Both permits exist before the first upload, so their keys differ: a key's number comes from the
// count of permits.
it('stores a video only with the fresh token of its own key, and serves parts of it', async () => {
  const site = openSite()
  const { shop } = site.shop
  const [own, other] = [permitUpload(shop), permitUpload(shop)]
  async function upload(key: string, token: string) {
    const body = new FormData()
    body.append('key', key)
    body.append('token', token)
    body.append('file', new File(['0123456789'], 'clip.webm', { type: 'video/webm' }))
    return (await site.request('/file/upload', { method: 'POST', body })).status
  }

  // The refused attempt must store nothing, because a key that already has a file accepts no
  // further upload.
  expect(await upload(own.key, other.token)).toBe(401)
  expect(await upload(own.key, own.token)).toBe(200)
  expect(await upload(own.key, own.token)).toBe(401)
  // A permit must expire later than now, so a full hour is enough to end it.
  shop.moveTime(HOUR)
  expect(await upload(other.key, other.token)).toBe(401)

  // Offsets start at 0, so an open range from 7 covers the last three of ten bytes.
  const part = await site.request(`/pic/${own.key}`, { headers: { range: 'bytes=7-' } })
  expect([part.headers.get('content-range'), await part.text()]).toEqual(['bytes 7-9/10', '789'])
})
