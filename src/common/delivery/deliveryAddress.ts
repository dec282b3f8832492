import { request } from '@/common/server/request'
import { toFormat } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { textOf } from '@/common/values/sentValues'
import type { RecvAddress } from './deliveryRecords'

/** Region and street as one text. */
export const fullAddress = ({ provinceName, cityName, countyName, address }: RecvAddress) =>
  [provinceName, cityName, countyName, address].join('')

/** Adds the masked ID number. The services differ: some send ids, codes and numbers as numbers, and null for an empty text. */
export const withIdNo = (address: RecvAddress) => ({
  ...address,
  recvAddressId: textOf(address.recvAddressId),
  provinceCode: textOf(address.provinceCode),
  cityCode: textOf(address.cityCode),
  countyCode: textOf(address.countyCode),
  recvLinkman: textOf(address.recvLinkman),
  recvMobile: textOf(address.recvMobile),
  address: textOf(address.address),
  idCard: textOf(address.idCard),
  isDefault: address.isDefault ?? 0,
  idNo: toFormat(address.idCard, 6, 8),
})

/** The member's address book. */
export async function findAddresses() {
  const { object } = await request.LumoRequest('MEMBERTK/address/v1/findAddressList', {}, { login: true })
  return listOf(object).map(withIdNo)
}
