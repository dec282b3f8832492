import { computed, ref, shallowRef } from 'vue'
import { address, type RegionMatch } from '@/common/delivery/address'
import type { RecvAddress } from '@/common/delivery/deliveryRecords'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, ignoreFailure } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import type { Region } from '@/store/address'

const regionsOf = (stored: RecvAddress): Region[] => [
  { name: stored.provinceName, code: stored.provinceCode },
  { name: stored.cityName, code: stored.cityCode },
  { name: stored.countyName, code: stored.countyCode },
]

/** For each level, loads the regions below a parent code. */
const lists = [
  () => address.getProvinceData(),
  (province: string) => address.getCityData(province),
  (city: string) => address.getDistrictData(city),
]

/** Province, city and district of an address, and the columns to choose them from. */
export function useRegion(stored?: RecvAddress) {
  const region = shallowRef(stored ? regionsOf(stored) : [])
  const columns = shallowRef<Region[][]>([[], [], []])
  const isLoading = ref(false)
  /** Why a column is still missing. */
  const problem = ref('')
  const startRequest = newestOnly()

  const codes = computed(() => region.value.map(({ code }) => code))

  /** The codes that `take` was called with last. While their lists are loading, `codes` still has the former ones. */
  let latest: string[] = []

  /** Selects the regions with these codes. A code that is missing or not in its list falls back to the first entry. */
  async function take(wanted: string[]) {
    const isCurrent = startRequest()
    latest = wanted
    const filled: Region[][] = []
    const chosen: Region[] = []
    isLoading.value = true
    problem.value = ''
    try {
      for (const list of lists) {
        const found = await list(chosen.at(-1)?.code ?? '')
        if (!isCurrent()) return
        filled.push(found)
        const next = found.find(({ code }) => code === wanted[chosen.length]) ?? found[0]
        if (!next) break
        chosen.push(next)
      }
      columns.value = filled
      region.value = chosen
    } catch (error) {
      const text = failureText(error)
      if (!isCurrent()) return
      if (columns.value[2]?.length) turnBack(text)
      else showPartial(filled, chosen, text)
    }
    isLoading.value = false
  }

  /** Scrolls the picker back to the region that is still selected. */
  function turnBack(failure: string) {
    showPrompt.LUMOshowToast(failure)
    region.value = [...region.value]
  }

  /** With no complete columns to go back to, shows those that loaded. A stored region stays unless it was changed. */
  function showPartial(filled: Region[][], chosen: Region[], failure: string) {
    problem.value = failure
    columns.value = lists.map((_, level) => filled[level] ?? [])
    if (chosen.some(({ code }, level) => code !== codes.value[level])) region.value = chosen
  }

  let finding: Promise<unknown> = Promise.resolve()

  /**
   * Selects a region by its names; rejects if there is no match, unless another region was requested meanwhile. What
   * the names leave open stays so, unless there is nothing to choose: a guessed district sends parcels astray.
   */
  async function find(province = '', city = '', district = '') {
    const isCurrent = startRequest()
    isLoading.value = true
    try {
      const found = address.getFullAddressCode(province, city, district)
      finding = Promise.allSettled([found])
      const match = await found
      if (!isCurrent()) return
      const levels: RegionMatch[] = [match.province, match.city, match.district]
      columns.value = levels.map(({ data }) => data)
      // A text may leave out the city of a municipality, and its district says enough.
      const isNamed = (level: number) => [province, city, district].slice(level).some(Boolean)
      const open = levels.findIndex(({ data }, level) => data.length > 1 && !isNamed(level))
      region.value = levels.slice(0, open < 0 ? undefined : open).map(({ data, index }) => data[index]!)
    } catch (error) {
      if (isCurrent()) throw error
      ignoreFailure(error)
    } finally {
      if (isCurrent()) isLoading.value = false
    }
  }

  /**
   * Loads the columns, after a region that is still being found, and keeps a column that was changed meanwhile. Without
   * a selection it picks the first region, which is the shop's own.
   */
  async function open() {
    await finding
    await take(isLoading.value ? latest : codes.value)
  }

  return {
    region,
    columns,
    codes,
    problem,
    /** The first column has not arrived yet. */
    isBlank: computed(() => isLoading.value && !columns.value[0]?.length),
    /** Empty until a district is chosen, and while the lower columns are loading. */
    countyCode: computed(() => (isLoading.value ? '' : (codes.value[2] ?? ''))),
    open,
    /** A column changed: the columns below it are reset. */
    turn: (level: number, turned: string[]) => take(turned.slice(0, level + 1)),
    find,
  }
}
