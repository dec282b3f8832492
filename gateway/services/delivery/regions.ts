/*
 * Serves China's provinces, cities and counties from Vant's area table, each lower level chosen by
 * the code of its parent.
 */
import { areaList } from '@vant/area-data'
import { ok, type Answers } from '../../kit'

/** A region's code starts with its parent's code, without the parent's trailing zeros. */
const below = (regions: Record<string, string>, code: string, digits: number) =>
  Object.fromEntries(Object.entries(regions).filter(([own]) => own.startsWith(code.slice(0, digits))))

/**
 * Two digits name a province and four a city: 330000 finds the cities starting with 33, and 330200
 * the counties starting with 3302.
 */
const answers: Answers = {
  'SNSTC/sns/address/v1/findProvinceMap': () => ({ ...ok(null), areaList: areaList.province_list }),
  'SNSTC/sns/address/v1/findCityMap': ({ fields }) => ({
    ...ok(null),
    areaList: below(areaList.city_list, fields.code, 2),
  }),
  'SNSTC/sns/address/v1/findCountyMap': ({ fields }) => ({
    ...ok(null),
    areaList: below(areaList.county_list, fields.code, 4),
  }),
}

export default answers
