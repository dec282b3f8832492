/*
 * Tests picture uploads at two levels. The first test replaces `fetch` to see the exact signed
 * address, while the others run against a simulated shop, which keeps the uploaded files and
 * counts calls. Together they cover the signature, the renewal of an expired session and the two
 * ways to be rejected.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { uploads } from '@gateway/model/system/served'
import { noNetwork, openShop } from '@gateway/testing'
import { HOUR } from '@gateway/time'
import { uploadFile } from './uploadFile'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const picture = new File(['picture'], 'id.png', { type: 'image/png' })

it('signs the address of an upload as the server does', async () => {
  vi.useFakeTimers({ now: 1_700_000_000_000 })
  localStorage.clear()
  const authorizationCode = '0123456789abcdef0123456789abcdef'
  localStore.setToken({ accessToken: 'AT-1', refreshToken: 'RT-1', authorizationCode, accessToken_time: 1 })
  const send = vi.fn(async (_address: string) => Response.json({ returnCode: '0', object: 'a.png' }))
  vi.stubGlobal('fetch', send)

  await uploadFile.uploadImage('ORDERTK/upload/v1/uploadFile', picture, { login: true })

  // The fields are in sorted order and `h` stands last, outside the signed text.
  expect(send.mock.calls[0]![0]).toMatch(
    /uploadFile\?accessToken=AT-1&channel=Mobile&clientId=orvell&t=1700000000&terminalType=IOS&version=300&h=5013605374e887b2fb2c3e8353e720ac$/,
  )
})

it('sends the picture again when the session had expired', async () => {
  const shop = openShop()
  localStore.setToken({ ...localStore.getToken(), accessToken_time: 1 })
  shop.moveTime(3 * HOUR)

  const { object } = await uploadFile.uploadImage('ORDERTK/upload/v1/uploadFile', picture, { login: true })

  // Reading the stored file back shows that the second attempt carried the whole picture, not an
  // empty body.
  expect(await uploads(shop.shop).get(object)!.text()).toBe('picture')
  expect(shop.calls('SNSTC/sns/sso/v1/refreshToken')).toHaveLength(1)
})

// The guest is rejected before anything is sent, so the missing network matters only in the second
// case.
it.each([
  { when: 'nobody is logged in', guest: true, message: '请登录' },
  { when: 'there is no network', guest: false, message: '您的网络异常，请查看网络状况！' },
])('rejects when $when', async ({ guest, message }) => {
  const shop = openShop({ guest })
  shop.reply('MEMBERTK/identity/v1/saveImage', noNetwork)
  const upload = uploadFile.uploadImage('MEMBERTK/identity/v1/saveImage', picture, { login: true })
  await expect(upload).rejects.toMatchObject({ message })
})
