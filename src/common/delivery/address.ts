import { request, RequestError, type RequestOptions } from '@/common/server/request'
import { addressStore, type Region } from '@/store/address'
import { settings } from '@settings'

/** Names of regions by their codes; null for a city without districts. */
export type RegionMap = Record<string, string> | null

type Loading = Pick<RequestOptions, 'loading'>

/** A region's index in the list that the picker shows. */
export interface RegionMatch {
  index: number
  code: string
  data: Region[]
}

const NO_MATCH = '无法匹配具体省市区，请手动编辑地区！'

const byCode = (regions: RegionMap): Region[] =>
  Object.entries(regions ?? {})
    .sort(([a], [b]) => Number(a) - Number(b))
    .map(([code, name]) => ({ name, code }))

/** Most orders are delivered near the shop, so its region comes first. */
const homeFirst = (regions: Region[], home: string) => [
  ...regions.filter(({ name }) => name.includes(home)),
  ...regions.filter(({ name }) => !name.includes(home)),
]

async function getProvinceData(options?: Loading) {
  const { provinceData } = addressStore.state
  if (provinceData.length) return provinceData
  const { areaList } = await request.LumoRequest('SNSTC/sns/address/v1/findProvinceMap', {}, options)
  const data = homeFirst(byCode(areaList), settings.homeProvince)
  addressStore.updateProvinceData(data)
  return data
}

async function getCityData(code: string, options?: Loading) {
  const known = addressStore.state.cityData[code]
  if (known) return known
  const { areaList } = await request.LumoRequest('SNSTC/sns/address/v1/findCityMap', { code }, options)
  const data = homeFirst(byCode(areaList), settings.homeCity)
  addressStore.updateCityData({ code, data })
  return data
}

async function getDistrictData(code: string, options?: Loading) {
  const known = addressStore.state.districtData[code]
  if (known) return known
  const { areaList } = await request.LumoRequest('SNSTC/sns/address/v1/findCountyMap', { code }, options)
  const regions = byCode(areaList)
  // "市辖区" is a placeholder, so it goes after the real districts.
  const data = [...regions.filter(({ name }) => name !== '市辖区'), ...regions.filter(({ name }) => name === '市辖区')]
  addressStore.updateDistrictData({ code, data })
  return data
}

function match(data: Region[], name: string): RegionMatch {
  const index = data.findIndex((region) => region.name.includes(name))
  if (index < 0) throw new RequestError(NO_MATCH)
  return { index, code: data[index]!.code, data }
}

/** Finds a region in the picker's lists by its names. */
async function getFullAddressCode(province: string, city: string, district: string, options?: Loading) {
  const inProvince = match(await getProvinceData(options), province.replace(/[省市]$/, ''))
  const inCity = match(await getCityData(inProvince.code, options), city)
  const districts = await getDistrictData(inCity.code, options)
  const hasNoDistricts = districts[0]?.name.includes('市辖区') && !districts.some(({ name }) => name.includes(district))
  return { province: inProvince, city: inCity, district: match(districts, hasNoDistricts ? '市辖区' : district) }
}

export const address = { getProvinceData, getCityData, getDistrictData, getFullAddressCode }
