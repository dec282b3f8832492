/*
 * Feeds the address book a record with numbers and nulls, and checks the texts that
 * `findAddresses` and `fullAddress` make of it.
 */
import { expect, it } from 'vitest'
import { changed, openShop } from '@gateway/testing'
import { findAddresses, fullAddress } from './deliveryAddress'

it('reads numbers as texts, and null as nothing', async () => {
  const sent = { recvAddressId: 7, recvMobile: 13800138000, countyName: null, countyCode: null, idCard: null }
  openShop().reply(
    'MEMBERTK/address/v1/findAddressList',
    changed(([first]) =>
      Object.assign(first, sent, { provinceName: '广东省', cityName: '东莞市', address: '虎门镇1号' }),
    ),
  )
  const [address] = await findAddresses()
  expect(address).toMatchObject({ recvAddressId: '7', recvMobile: '13800138000', countyCode: '', idCard: '', idNo: '' })
  // `withIdNo` leaves `countyName` null, and `join` writes null as an empty text.
  expect(fullAddress(address!)).toBe('广东省东莞市虎门镇1号')
})
