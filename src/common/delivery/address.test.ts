/*
 * Checks how region names are resolved to codes, and how the region lists are ordered, stored and
 * read when null. Each test opens a shop that answers the requests, some with a list of their own
 * set through `reply`. Fetched lists land in `addressStore`, and a stored list is returned without
 * a request, so a reply is used only for a code that is not stored yet.
 */
import { areaList } from '@vant/area-data'
import { expect, it } from 'vitest'
import { addressStore } from '@/store/address'
import { regionOf } from '@gateway/model/delivery/addresses'
import { openShop } from '@gateway/testing'
import { address } from './address'

it('lists the home region first and requests each list once', async () => {
  const shop = openShop({ guest: true })
  const [home, next] = await address.getProvinceData()
  expect([home!.name, next!.name]).toEqual(['浙江省', '北京市'])
  expect((await address.getCityData(home!.code))[0]!.name).toBe('宁波市')

  await address.getProvinceData()
  expect(shop.calls('SNSTC/sns/address/v1/findProvinceMap')).toHaveLength(1)
})

it('moves the placeholder district 市辖区 to the end', async () => {
  const shop = openShop({ guest: true })
  const areaList = { 1: '市辖区', 2: '东城区', 3: '西城区' }
  shop.reply('SNSTC/sns/address/v1/findCountyMap', { returnCode: 0, areaList })
  // Sorted by code, 市辖区 would come first, so its place at the end shows that it was moved.
  const names = (await address.getDistrictData('districts')).map(({ name }) => name)
  expect(names).toEqual(['东城区', '西城区', '市辖区'])
})

it('reads a missing list as an empty one', async () => {
  const shop = openShop({ guest: true })
  shop.reply('SNSTC/sns/address/v1/findCountyMap', { returnCode: 0, areaList: null })
  expect(await address.getDistrictData('no districts')).toEqual([])
})

/**
 * Missing names become empty texts. The result is undefined for a city without districts, and the
 * promise rejects when nothing fits.
 */
const find = async (names: string[]) => {
  const [province = '', city = '', district = ''] = names
  return (await address.getFullAddressCode(province, city, district)).district
}

it.each([
  [['广东', '深圳', '南山'], '440305'],
  [['甘肃省', '庆阳市', '宁'], '621026'],
  [['重庆市', '', '渝北区'], '500112'],
  [['重庆市', '重庆市', '城口县'], '500229'],
  [['湖北省', '仙桃市', ''], '429004'],
  [['湖北省', '仙桃市', '沙嘴街道'], '429004'],
  [['河南省', '', '济源市'], '419001'],
])('finds the district that %j means', async (names, code) => {
  openShop({ guest: true })
  const found = await find(names)
  // Reads the code through `index`, because the picker selects by position in that same list.
  expect(found?.data[found.index]?.code).toBe(code)
})

it('matches any name to the only district of a city', async () => {
  const shop = openShop({ guest: true })
  shop.reply('SNSTC/sns/address/v1/findCountyMap', { returnCode: 0, areaList: { 9: '市辖区' } })
  // 永兴岛 fits no name here, but a list that starts with 市辖区 falls back to its first entry.
  expect((await find(['海南省', '三沙市', '永兴岛']))?.code).toBe('9')
})

// 临夏, for example, is short for both 临夏市 and 临夏县, and a spelling that fits several regions takes
// none.
it.each([
  ['an unknown district', ['广东省', '深圳市', '不存在']],
  ['a short name of two districts', ['甘肃省', '临夏回族自治州', '临夏']],
  ['a district of several cities', ['江苏省', '', '鼓楼区']],
  ['a former district whose name ends that of another', ['山西省', '长治市', '城区']],
  ['a part of the name of a town without a city', ['湖北省', '武汉市', '林区']],
])('rejects %s, so that the shopper picks the region', async (_, names) => {
  openShop({ guest: true })
  await expect(find(names)).rejects.toMatchObject({ message: '无法匹配具体省市区，请手动编辑地区！' })
})

it('finds each district by its own names', async () => {
  openShop({ guest: true })
  const districts = Object.entries(areaList.county_list).map(([code, name]) => ({ code, name }))
  // Hundreds of requests would take seconds.
  for (const code of Object.keys(areaList.city_list)) {
    // The first four digits tie districts to their city: 440300 gives 4403, which starts 440305.
    addressStore.updateDistrictData({ code, data: districts.filter((one) => one.code.startsWith(code.slice(0, 4))) })
  }
  const strays: string[] = []
  for (const { code, name } of districts) {
    const { provinceName, cityName } = regionOf(code)
    // A name without a match rejects and ends the test at once; `strays` collects those that led
    // to another code.
    if ((await find([provinceName, cityName, name]))?.code !== code) strays.push(provinceName + cityName + name)
  }
  expect(strays).toEqual([])
})
