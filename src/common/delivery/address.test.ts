import { expect, it } from 'vitest'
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
  const names = (await address.getDistrictData('districts')).map(({ name }) => name)
  expect(names).toEqual(['东城区', '西城区', '市辖区'])
})

it('reads a missing list as an empty one', async () => {
  const shop = openShop({ guest: true })
  shop.reply('SNSTC/sns/address/v1/findCountyMap', { returnCode: 0, areaList: null })
  expect(await address.getDistrictData('no districts')).toEqual([])
})

it.each([
  { region: ['广东省', '深圳市', '南山区'], code: '440305' },
  { region: ['广东', '深圳', '南山'], code: '440305' },
  { region: ['上海市', '上海市', '浦东新区'], code: '310115' },
])('finds the code of $region', async ({ region, code }) => {
  openShop({ guest: true })
  const [province, city, district] = region as [string, string, string]
  const { district: found } = await address.getFullAddressCode(province, city, district)
  expect(found.code).toBe(code)
  expect(found.data[found.index]!.code).toBe(code)
})

it('matches any name to the only district of a city', async () => {
  const shop = openShop({ guest: true })
  shop.reply('SNSTC/sns/address/v1/findCountyMap', { returnCode: 0, areaList: { 9: '市辖区' } })
  expect((await address.getFullAddressCode('海南省', '三沙市', '永兴岛')).district.code).toBe('9')
})

it('rejects an unknown region, so that the shopper picks it', async () => {
  openShop({ guest: true })
  const message = '无法匹配具体省市区，请手动编辑地区！'
  await expect(address.getFullAddressCode('广东省', '深圳市', '不存在')).rejects.toMatchObject({ message })
})
