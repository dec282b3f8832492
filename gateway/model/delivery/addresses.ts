import { areaList } from '@vant/area-data'
import type { AddressFields, RecvAddress, SelfTakePoint } from '../../../src/common/delivery/deliveryRecords'
import { Refusal, slice, type Shop } from '../../kit'
import type { Warehouse } from './warehouses'

const { province_list: provinces, city_list: cities, county_list: counties } = areaList

/** Dongguan, Zhongshan, Danzhou and Jiayuguan have only towns. A client that was given none sends the city's own code. */
const CITIES_WITHOUT_DISTRICTS = ['441900', '442000', '460400', '620200']

/** A district, or a city without any, with what is above it, which is derived from the prefixes of its code. */
export function regionOf(areaCode: string) {
  const [provinceCode, cityCode] = [areaCode.slice(0, 2) + '0000', areaCode.slice(0, 4) + '00']
  return {
    provinceCode,
    provinceName: provinces[provinceCode] ?? '',
    cityCode,
    cityName: cities[cityCode] ?? '',
    countyCode: counties[areaCode] ? areaCode : '',
    countyName: counties[areaCode] ?? '',
  }
}

const demoAddresses: Record<string, AddressFields[]> = {
  'M-1': [
    {
      recvLinkman: '林晓禾',
      recvMobile: '13800138000',
      areaCode: '330203',
      address: '中山东路137号天一家园6幢502室',
      idCard: '330203199203080029',
    },
    {
      recvLinkman: '周予安',
      recvMobile: '13900139000',
      areaCode: '330106',
      address: '文三路90号东部软件园3号楼前台',
      idCard: '',
    },
  ],
  'M-2': [
    {
      recvLinkman: '陈小岚',
      recvMobile: '13800138001',
      areaCode: '310115',
      address: '世纪大道1200号禾岚栖町门店',
      idCard: '',
    },
  ],
}

const books = slice(() => ({ lastId: 7000, byMember: new Map<string, RecvAddress[]>() }))

/** Oldest first; a demo member's first address is the default. */
export function addressesOf(shop: Shop, memberId: string) {
  const { byMember } = books(shop)
  if (!byMember.has(memberId)) {
    byMember.set(memberId, [])
    for (const fields of demoAddresses[memberId] ?? []) addAddress(shop, memberId, fields)
    const [first] = byMember.get(memberId)!
    if (first) first.isDefault = 1
  }
  return byMember.get(memberId)!
}

/** For calls about one address of the member. */
export function addressOf(shop: Shop, memberId: string, id: string | undefined) {
  const address = addressesOf(shop, memberId).find(({ recvAddressId }) => recvAddressId === id)
  if (!address) throw new Refusal('收货地址不存在')
  return address
}

export const fullAddress = ({ provinceName, cityName, countyName, address }: RecvAddress) =>
  provinceName + cityName + countyName + address

function record({ areaCode, recvLinkman, recvMobile, address, idCard = '' }: AddressFields) {
  if (!counties[areaCode] && !CITIES_WITHOUT_DISTRICTS.includes(areaCode)) throw new Refusal('请选择地区')
  return { recvLinkman, recvMobile, address, idCard, ...regionOf(areaCode) }
}

export function addAddress(shop: Shop, memberId: string, fields: AddressFields) {
  const book = addressesOf(shop, memberId)
  if (book.length >= 10) throw new Refusal('收货地址不能超过10个')
  const address: RecvAddress = { recvAddressId: String(++books(shop).lastId), ...record(fields), isDefault: 0 }
  book.push(address)
  return address
}

export const changeAddress = (shop: Shop, memberId: string, id: string, fields: AddressFields) =>
  Object.assign(addressOf(shop, memberId, id), record(fields))

export function deleteAddress(shop: Shop, memberId: string, id: string) {
  const book = addressesOf(shop, memberId)
  book.splice(book.indexOf(addressOf(shop, memberId, id)), 1)
}

export function makeDefault(shop: Shop, memberId: string, id: string) {
  const chosen = addressOf(shop, memberId, id)
  for (const address of addressesOf(shop, memberId)) address.isDefault = address === chosen ? 1 : 0
}

/** The shop's own stores. */
export const stores: SelfTakePoint[] = [
  {
    selfTakeNo: 'ZT001',
    selfTakeStoreName: '禾岚栖町宁波海曙店',
    selfTakeAddress: '浙江省宁波市海曙区中山东路188号1层',
    selfTakeTel: '0574-55550101',
  },
  {
    selfTakeNo: 'ZT002',
    selfTakeStoreName: '禾岚栖町上海浦东店',
    selfTakeAddress: '上海市浦东新区世纪大道1200号B1层',
    selfTakeTel: '021-55550102',
  },
]

/**
 * The pick-up stores for these warehouses. Parcels from abroad or from other suppliers are delivered to the home only.
 */
export const pickUpPoints = (warehouses: Warehouse[]) => (warehouses.every((one) => one.allowsPickUp) ? stores : [])
