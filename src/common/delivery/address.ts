import { request, RequestError, type RequestOptions } from '@/common/server/request'
import { addressStore, type Region } from '@/store/address'
import { settings } from '@settings'

/** Names of regions by their codes; null for a city without districts. */
export type RegionMap = Record<string, string> | null

type Loading = Pick<RequestOptions, 'loading'>

/** A region's index in the list that the picker shows. */
interface RegionMatch {
  index: number
  code: string
  data: Region[]
  /** The names leave it open: this is only the first entry. */
  isGuess?: boolean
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

type Spelling = (region: string, name: string) => boolean
const isEqual: Spelling = (region, name) => region === name
const isShort: Spelling = (region, name) => !!name && region.slice(0, -1) === name
/** Not any part: 长治市 had a 城区, which is not 潞城区. */
const isStart: Spelling = (region, name) => region.startsWith(name)

/** Tries the strictest spelling first: 绛县 is not 新绛县. Where several regions fit, none is taken. */
function match(data: Region[], name: string, spellings = [isEqual, isShort, isStart]): RegionMatch | undefined {
  for (const fits of spellings) {
    const [found, ...others] = data.filter((region) => fits(region.name, name))
    if (found && !others.length) return { index: data.indexOf(found), code: found.code, data }
  }
}

const first = (data: Region[]): RegionMatch | undefined =>
  data[0] && { index: 0, code: data[0].code, data, isGuess: data.length > 1 }

/** A level that addresses leave out: the city of a municipality, or "省直辖县", whose towns belong to no city. */
const isUnwritten = (city: Region, province?: Region) =>
  city.name === province?.name || /直辖|^(县|市辖区)$/.test(city.name)

/**
 * Finds a region in the picker's lists by its names. Towns such as 仙桃市, which belong to no city, are found by either
 * of the lower names. There is no `district` for a city without districts.
 */
async function getFullAddressCode(province: string, city: string, district: string, options?: Loading) {
  const inProvince = match(await getProvinceData(options), province.replace(/[省市]$/, ''))
  if (!inProvince) throw new RequestError(NO_MATCH)
  const cities = await getCityData(inProvince.code, options)

  const inCity = match(cities, city) ?? (city || district ? undefined : first(cities))
  if (inCity) {
    const districts = await getDistrictData(inCity.code, options)
    const takesAny = !district || districts[0]?.name.includes('市辖区')
    const inDistrict = match(districts, district) ?? (takesAny ? first(districts) : undefined)
    if (inDistrict || !districts.length) return { province: inProvince, city: inCity, district: inDistrict }
  }

  for (const [index, unwritten] of cities.entries()) {
    if (!isUnwritten(unwritten, inProvince.data[inProvince.index])) continue
    const districts = await getDistrictData(unwritten.code, options)
    const found = [district, city].map((name) => match(districts, name, [isEqual, isShort])).find(Boolean)
    if (found) return { province: inProvince, city: { index, code: unwritten.code, data: cities }, district: found }
  }
  throw new RequestError(NO_MATCH)
}

export const address = { getProvinceData, getCityData, getDistrictData, getFullAddressCode }
