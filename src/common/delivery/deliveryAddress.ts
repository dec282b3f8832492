import { toFormat } from '@/common/base/formatString'
import { request } from '@/common/server/request'
import type { RecvAddress } from './deliveryRecords'

/** Region and street as one text. */
export const fullAddress = ({ provinceName, cityName, countyName, address }: RecvAddress) =>
  provinceName + cityName + countyName + address

/** Adds the masked ID number. The services differ: some send the id and codes as numbers, and null for an empty text. */
export const withIdNo = (address: RecvAddress) => ({
  ...address,
  recvAddressId: String(address.recvAddressId),
  provinceCode: String(address.provinceCode ?? ''),
  cityCode: String(address.cityCode ?? ''),
  countyCode: String(address.countyCode ?? ''),
  recvLinkman: address.recvLinkman ?? '',
  idCard: address.idCard ?? '',
  isDefault: address.isDefault ?? 0,
  idNo: toFormat(address.idCard, 6, 8),
})

/** The member's address book. */
export async function findAddresses() {
  const { object } = await request.LumoRequest('MEMBERTK/address/v1/findAddressList', {}, { login: true })
  return (object ?? []).map(withIdNo)
}
