/*
 * Checks how the selected region and the picker's columns follow each other while lists load, fail
 * or arrive late. Many tests hold one city request with `holdNext`, act in the meantime, and
 * release it to see which action wins. Where the store's city or district data is emptied first,
 * the lists have to be requested again.
 */
import { expect, it } from 'vitest'
import { findAddresses } from '@/common/delivery/deliveryAddress'
import { addressStore } from '@/store/address'
import { changed, holdNext, noNetwork, openShop } from '@gateway/testing'
import { useRegion } from './useRegion'

const CITIES = 'SNSTC/sns/address/v1/findCityMap'
const DISTRICTS = 'SNSTC/sns/address/v1/findCountyMap'
/**
 * An empty result means that no region is selected, whatever the columns show.
 */
const names = ({ region }: ReturnType<typeof useRegion>) => region.value.map(({ name }) => name).join('')

it("starts with the shop's own region and resets the lower columns when one changes", async () => {
  openShop()
  const region = useRegion()
  expect(region.areaCode.value).toBe('')
  await region.open()
  expect(names(region)).toBe('浙江省宁波市海曙区')

  // Only the codes up to the turned level count, so 330203, a district of the former city, is
  // dropped and the first district of 杭州市 is taken.
  await region.turn(1, ['330000', '330100', '330203'])
  expect(names(region)).toBe('浙江省杭州市上城区')
})

it('keeps the region of a saved address that has its codes as numbers', async () => {
  const shop = openShop()
  shop.reply(
    'MEMBERTK/address/v1/findAddressList',
    changed(([, address]) => Object.assign(address, { provinceCode: 330000, cityCode: 330100, countyCode: 330106 })),
  )
  const region = useRegion((await findAddresses())[1])
  await region.open()
  expect(names(region)).toBe('浙江省杭州市西湖区')
})

it('has no district while a changed column is loading, and keeps the latest change', async () => {
  const shop = openShop()
  const region = useRegion()
  await region.open()
  const slow = holdNext(shop, CITIES)
  const late = region.turn(0, ['440000'])
  // `turn` marks the region as loading before any reply arrives. Otherwise, a save at this moment
  // would send the former district.
  expect(region.areaCode.value).toBe('')
  await slow.arrived
  await region.turn(0, ['320000'])
  // The reply for 440000 comes after 320000 has been taken, and must be ignored as outdated.
  slow.release()
  await late
  expect(names(region)).toBe('江苏省南京市玄武区')
  expect(region.areaCode.value).toBe('320102')
})

it('has no district while that of a recognised text is loading, and keeps it when the picker is opened', async () => {
  const shop = openShop()
  const region = useRegion()
  await region.open()
  const slow = holdNext(shop, CITIES)
  const found = region.find('上海市', '上海市', '浦东新区')
  await slow.arrived
  expect(region.areaCode.value).toBe('')
  // `open` has to wait for the recognised region. Its own request would make that one outdated,
  // and the region would stay empty.
  const opened = region.open()
  slow.release()
  await Promise.all([found, opened])
  expect(region.areaCode.value).toBe('310115')
})

it('fills the picker of a saved address whose own region is recognised meanwhile, and keeps its district', async () => {
  const shop = openShop()
  Object.assign(addressStore.state, { cityData: {} })
  const region = useRegion((await findAddresses())[0])
  const slow = holdNext(shop, CITIES)
  const opened = region.open()
  await slow.arrived
  // These names are already selected, so `find` starts no request. If it did, the lists that
  // `open` is loading would be discarded and the columns left empty.
  await region.find('浙江省', '宁波市', '海曙区')
  expect(region.areaCode.value).toBe('330203')
  slow.release()
  await opened
  expect(region.columns.value.map((column) => column.length > 0)).toEqual([true, true, true])
})

it.each([
  ['no district', ['广东省', '广州市', undefined], '广东省广州市'],
  ['no city', ['广东省', undefined, undefined], '广东省'],
  ['only a municipality', ['重庆市', undefined, undefined], '重庆市'],
  ['only a district', ['重庆市', undefined, '渝北区'], '重庆市重庆市渝北区'],
])('leaves open what a text does not say, also when the picker is opened: %s', async (_, named, shown) => {
  openShop()
  const region = useRegion()
  await region.find(...named)
  // Opening loads the columns with their first entries, but these must not fill the levels that
  // the text left open.
  await region.open()
  expect([names(region), region.areaCode.value]).toEqual([shown, named[2] ? '500112' : ''])
})

it('keeps a column that was changed while the region of a recognised text was loading', async () => {
  const shop = openShop()
  Object.assign(addressStore.state, { cityData: {} })
  const region = useRegion()
  await region.open()
  const finding = holdNext(shop, CITIES)
  const found = region.find('上海市', '上海市', '浦东新区')
  await finding.arrived
  const opened = region.open()
  const turning = holdNext(shop, CITIES)
  const turned = region.turn(0, ['440000'])
  await turning.arrived
  // The turn is still loading now, so `open` goes on with its 440000. The codes of the columns
  // still say 浙江省 and would undo the turn.
  finding.release()
  await Promise.all([found, opened])
  turning.release()
  await turned
  expect(names(region)).toBe('广东省广州市荔湾区')
})

it('shows the columns that loaded when the districts fail at first, and completes them on a retry', async () => {
  const shop = openShop()
  shop.reply(DISTRICTS, { returnCode: -1, message: '系统繁忙' })
  // With the districts gone from the store, `open` has to request them and meets the failure. An
  // unknown list is not an empty one, so the city's code doesn't serve as `areaCode`.
  Object.assign(addressStore.state, { districtData: {} })
  const region = useRegion()
  await region.open()
  expect(region.columns.value.map((column) => column.length > 0)).toEqual([true, true, false])
  expect([names(region), region.areaCode.value, region.problem.value]).toEqual(['浙江省宁波市', '', '系统繁忙'])

  shop.reply(DISTRICTS)
  // The columns stand at two codes by now, and the missing third falls back to the first district.
  await region.open()
  expect([names(region), region.problem.value]).toEqual(['浙江省宁波市海曙区', ''])
})

it('keeps the region when a list fails to load, unless the picker was closed meanwhile', async () => {
  const shop = openShop()
  const region = useRegion()
  await region.open()
  shop.reply(CITIES, noNetwork)
  await region.turn(0, ['510000'])
  expect(names(region)).toBe('浙江省宁波市海曙区')

  const turned = region.turn(0, ['510000'])
  // Closing during the load accepts a column whose lists then fail. Nobody would see the picker
  // scroll back, so the region is emptied instead of silently keeping 海曙区.
  region.confirm()
  await turned
  await region.open()
  expect([names(region), region.areaCode.value]).toEqual(['', ''])
})

it('has no region after an unknown name until the shopper chooses one', async () => {
  openShop()
  const region = useRegion((await findAddresses())[0])
  await expect(region.find('浙江省', '宁波市', '不存在')).rejects.toThrow('无法匹配具体省市区')
  await region.open()
  expect([names(region), region.areaCode.value]).toEqual(['', ''])
  // The failed search didn't move the columns. Confirming them is the shopper's own choice, so the
  // former region may return.
  region.confirm()
  expect(names(region)).toBe('浙江省宁波市海曙区')
})

it('keeps a stored district that the lists no longer have until a column is turned', async () => {
  openShop()
  const [stored] = await findAddresses()
  // 330204 is in no list, so it is appended to the column of its own city, where the picker can
  // still stand on it.
  const region = useRegion({ ...stored!, countyCode: '330204', countyName: '江东区' })
  await region.open()
  region.confirm()
  expect([names(region), region.areaCode.value]).toEqual(['浙江省宁波市江东区', '330204'])
  // Turning the city to the same code still drops the district, which falls back to the first in
  // the list.
  await region.turn(1, region.codes.value)
  expect(names(region)).toBe('浙江省宁波市海曙区')
})

it('takes the code of a city for which there are no districts', async () => {
  const shop = openShop()
  const [stored] = await findAddresses()
  // An empty list tells that the city has no districts, and its own code then becomes the area
  // code.
  shop.reply(DISTRICTS, { returnCode: 0, areaList: null })
  const edited = useRegion({ ...stored!, cityCode: '441900', countyCode: '' })
  // Nothing opens the picker here: `useRegion` asks for the districts itself when a stored address
  // has a city but no district.
  await expect.poll(() => edited.areaCode.value).toBe('441900')

  const pasted = useRegion()
  // The city's own parts belong to the street.
  expect(await pasted.find('广东省', '中山市', '石岐街道')).toBe('石岐街道')
  expect([names(pasted), pasted.areaCode.value]).toEqual(['广东省中山市', '442000'])
})
