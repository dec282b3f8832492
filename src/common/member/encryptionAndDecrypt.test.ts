/*
 * Checks when decryptStr asks the server, when it answers from memory and how it fails.
 */
import { expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { openShop } from '@gateway/testing'
import { encryptionAndDecrypt } from './encryptionAndDecrypt'

const { decryptStr } = encryptionAndDecrypt

it('requests the plain mobile number only once', async () => {
  const shop = openShop()
  const stored = localStore.getMobileNumber()
  expect(await decryptStr(stored)).toBe('13800138000')
  // The stored text is the member's own number, so the first answer was kept in globalData and
  // serves this call.
  expect(await decryptStr(stored)).toBe('13800138000')
  expect(shop.calls('MEMBERTK/member/v1/findMemberMobile')).toHaveLength(1)
})

// The last value has 16 characters, the longest that counts as plain; the next test uses 17, which
// goes to the server.
it.each(['', '13800138000', '1234567890123456'])('treats "%s" as unencrypted', async (stored) => {
  const shop = openShop()
  expect(await decryptStr(stored)).toBe(stored)
  expect(shop.calls('MEMBERTK/member/v1/findMemberMobile')).toEqual([])
})

it('rejects when the server cannot decrypt', async () => {
  openShop()
  await expect(decryptStr('12345678901234567')).rejects.toMatchObject({ message: '用户不存在' })
})
