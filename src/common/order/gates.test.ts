import { expect, it, vi } from 'vitest'
import { consigneeCard } from './gates'
import type { Order } from './useOrder'

it.each([
  ['home', undefined, '还未填写收货地址哦！'],
  ['home', '请先完成实名认证！', '请先完成实名认证！'],
  // A pick-up shows no address card, so the dialog leads to the address book.
  [
    'fixed',
    '请先完成实名认证！',
    expect.objectContaining({ message: '请先完成实名认证！', help: expect.any(Function) }),
  ],
])("without an address stops %s delivery with the page's text %s", async (delivery, text, stop) => {
  const identity = { certificate: { value: 'missing' }, isMismatchOpen: { value: false } }
  const order = { delivery, identity, choices: { address: null }, openAddressBook: vi.fn() } as unknown as Order
  expect(await consigneeCard(text)(order)).toEqual(stop)
})
