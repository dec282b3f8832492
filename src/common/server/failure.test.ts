/*
 * Checks how replies of a fake shop become errors: which kind a `RequestError` gets and which text
 * the shopper would read. The later tests cover a guest, who is turned away before anything is
 * sent, and two requesters that hand a refusal back as a normal reply.
 */
import { expect, it } from 'vitest'
import { noNetwork, openShop } from '@gateway/testing'
import { failureText, request } from './request'

const COUNT = 'ORDERTK/cart/v1/countNumber'
const NETWORK = '您的网络异常，请查看网络状况！'

/**
 * `onlyCodeZero` turns the 200 in the table into a refusal, and `login` makes the call fail for a
 * guest.
 */
const count = () => request.LumoRequest(COUNT, {}, { login: true, onlyCodeZero: true })

// Each row gives a reply, the expected kind and the expected text. The 504 shows that the status
// outweighs a code in the body: its own message is not used.
it.each([
  ['a cut connection', noNetwork, 'no answer', NETWORK],
  [
    'a 504 with a code',
    () => Response.json({ returnCode: -1, message: '超时' }, { status: 504 }),
    'no answer',
    NETWORK,
  ],
  ['an HTML page', () => new Response('<html>'), 'no answer', NETWORK],
  ['a body without a code', { message: 'Not Found' }, 'no answer', NETWORK],
  ['a refusal', { returnCode: -5, message: '库存不足' }, 'refused', '库存不足'],
  ['a refusal without a message', { returnCode: -5 }, 'refused', '添加失败'],
  ['200 where only 0 is success', { returnCode: 200, message: '已达上限' }, 'refused', '已达上限'],
  ['the end of the session', { returnCode: -12, message: '已在别处登录' }, 'no session', '已在别处登录'],
])('%s fails with the right kind and text', async (_, reply, kind, text) => {
  openShop().reply(COUNT, reply)
  const error = await count().catch((caught) => caught)
  expect([error.kind, failureText(error, '添加失败')]).toEqual([kind, text])
})

it('sends nothing for a guest', async () => {
  const shop = openShop({ guest: true })
  await expect(count()).rejects.toMatchObject({ kind: 'no session' })
  expect(shop.calls(COUNT)).toEqual([])
})

it.each([
  { requester: 'NewLumoRequest', path: 'MEMBERTK/member/v1/updateLoginGuide' },
  { requester: 'notAddSignatureRequest', path: 'ToWxPay/orvpay/toAppPay-new' },
] as const)('$requester resolves with a refusal, but not with a body without a code', async ({ requester, path }) => {
  const shop = openShop()
  // The cast lets one table call both requesters with a plain string as the path.
  const send = () => (request[requester] as (path: string, fields: object) => Promise<unknown>)(path, {})
  shop.reply(path, { returnCode: -5 })
  await expect(send()).resolves.toEqual({ returnCode: -5 })

  // Without a code nobody can tell whether the work was done, so this rejects.
  shop.reply(path, { message: 'Not Found' })
  await expect(send()).rejects.toMatchObject({ kind: 'no answer' })
})
