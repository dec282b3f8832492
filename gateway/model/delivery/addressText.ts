import { areaList } from '@vant/area-data'
import type { ExpressExtract } from '../../../src/pages/address/calls'
import { regionOf } from './addresses'

/** Street and housing estate names that most cities have; the last word is the estate. */
const places = [
  '人民路 168号 阳光花园',
  '中山东路 137号 天一家园',
  '解放南路 66号 锦绣江南',
  '建设路 25号 和平小区',
  '文三路 90号 东部软件园',
  '学院路 201号 书香名邸',
  '滨江大道 518号 江畔华庭',
  '新华路 42号 幸福里小区',
]

/** Standard addresses that contain the typed text. */
export const suggestAddresses = (typed: string) =>
  places.filter((place) => place.replaceAll(' ', '').includes(typed.replace(/\s/g, '')))

interface Region {
  code: string
  /** As written in the text. */
  found: string
}

const MOBILE = /(?<!\d)(?:\+?86[-\s]?)?(1[3-9]\d)[-\s]?(\d{4})[-\s]?(\d{4})(?!\d)/
const LABELS =
  /(收[货件]人|姓名|联系人|(联系)?(手机|电话)(号码?)?|(所在|收[货件])?地区|(详细|收[货件])?地址)(信息)?\s*[:：]/g
const SEPARATORS = /[\s,，;；、。]+/
const ADDRESS_WORD = /\d|[路街道巷弄号幢栋楼室村镇乡]|小区|花园/

const withoutEnd = (name: string) => name.replace(/(省|市|地区|盟|(壮族|维吾尔|回族)?自治区|特别行政区)$/, '')

/** Spellings of all regions by code. Districts match only in full, because streets are named after them. */
const spellings: [string, string[]][] = [
  ...Object.entries({ ...areaList.province_list, ...areaList.city_list }).map(([code, name]): [string, string[]] => [
    code,
    [name, withoutEnd(name)],
  ]),
  ...Object.entries(areaList.county_list).map(([code, name]): [string, string[]] => [code, [name]]),
].filter(([, [name]]) => !/^(县|省直辖县|市辖区)$/.test(name!))

const stem = (code: string) => code.replace(/(00){1,2}$/, '')

/** The regions at the start of an address, largest first. Many texts omit some. */
function readRegions(text: string) {
  let start = text.length
  for (const [, names] of spellings) {
    const place = text.indexOf(names.at(-1)!)
    if (place >= 0) start = Math.min(start, place)
  }
  let rest = text.slice(start)
  let code = ''
  for (;;) {
    const next = spellings
      .filter(([own]) => own !== code && own.startsWith(stem(code)))
      .flatMap(([own, names]): Region[] => names.map((found) => ({ code: own, found })))
      .filter(({ found }) => rest.startsWith(found))
      .sort((one, other) => other.found.length - one.found.length || Number(one.code) - Number(other.code))[0]
    if (!next) break
    code = next.code
    rest = rest.slice(next.found.length).replace(/^[\s,，-]+/, '')
  }
  return { code, before: text.slice(0, start), after: rest }
}

/** The name is a short word that does not look like part of an address, usually the first or last one. */
function takeName(words: string[]) {
  const place = words.findIndex((word) => /^[\p{Script=Han}·]{2,12}$/u.test(word) && !ADDRESS_WORD.test(word))
  return place < 0 ? undefined : words.splice(place, 1)[0]
}

const words = (text: string) => text.split(SEPARATORS).filter(Boolean)

/** Extracts name, phone number and address from a free text. */
export function readConsignee(text: string): ExpressExtract {
  const tel = MOBILE.exec(text)?.slice(1).join('')
  const { code, before, after } = readRegions(text.replace(MOBILE, ' ').replace(LABELS, ' '))
  if (!code) {
    // An estate's name is enough if it is unique.
    const [place, ...others] = text.trim().length > 2 ? suggestAddresses(text) : []
    if (!place || others.length) return {}
    return { prov: '浙江省', city: '宁波市', district: '海曙区', addr_info: place.replaceAll(' ', '') }
  }
  const [first, last] = [words(before), words(after)]
  const per = takeName(first) ?? (last.length > 1 ? takeName(last) : undefined)
  const street = last.join(' ')
  const town = /^\p{Script=Han}{2,8}?(街道|镇|乡)/u.exec(street)?.[0] ?? ''
  const { provinceName, cityName, countyName } = regionOf(code)
  return {
    prov: provinceName,
    city: cityName,
    district: countyName,
    town,
    addr_info: street.slice(town.length),
    per,
    tel,
  }
}
