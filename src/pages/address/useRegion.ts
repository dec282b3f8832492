import { computed, ref, shallowRef } from 'vue'
import { address } from '@/common/delivery/address'
import type { RecvAddress } from '@/common/delivery/deliveryRecords'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, ignoreFailure } from '@/common/server/request'
import { textOf } from '@/common/values/sentValues'
import { newestOnly } from '@/common/waiting/newestOnly'
import { addressStore, type Region } from '@/store/address'

const regionsOf = (stored: RecvAddress): Region[] => [
  { name: textOf(stored.provinceName), code: stored.provinceCode },
  { name: textOf(stored.cityName), code: stored.cityCode },
  { name: textOf(stored.countyName), code: stored.countyCode },
]

/** For each level, loads the regions below a parent code. */
const lists = [
  () => address.getProvinceData(),
  (province: string) => address.getCityData(province),
  (city: string) => address.getDistrictData(city),
]

/** The names by which the address service knows a region. */
export const namesOf = (region: readonly Region[]) => region.map(({ name }) => name.replace('市辖区', ''))

/** Province, city and district of an address, and the columns to choose them from. */
export function useRegion(stored?: RecvAddress) {
  const former = stored ? regionsOf(stored) : []
  /** Empty while it isn't known where the street is; shorter than the columns while a lower level is open. */
  const region = shallowRef(former)
  const columns = shallowRef<Region[][]>([[], [], []])
  /** Where the columns stand. */
  const standing = shallowRef(former)
  /**
   * Whether the region follows the columns: after a turn, and from the start for a new address, which begins with the
   * shop's own region. Otherwise, opening the picker changes nothing.
   */
  const follows = ref(!stored)
  const isOpen = ref(false)
  const isLoading = ref(false)
  /** Why a column is still missing. */
  const problem = ref('')
  const startRequest = newestOnly()

  const codes = computed(() => standing.value.map(({ code }) => code))

  // Tells whether the city has districts at all.
  if (former[1]?.code && !former[2]?.code) address.getDistrictData(former[1].code).catch(ignoreFailure)

  const areaCode = computed(() => {
    if (isLoading.value && follows.value) return ''
    const [, city, district] = region.value
    if (district?.code) return district.code
    return city && addressStore.state.districtData[city.code]?.length === 0 ? city.code : ''
  })

  /** The lists may no longer have the stored region: it stays in its column. */
  function withFormer(found: Region[], level: number, parent?: string) {
    const own = former[level]
    const isMissing = own?.code && former[level - 1]?.code === parent && found.every(({ code }) => code !== own.code)
    return isMissing ? [...found, own] : found
  }

  /** The codes that `take` was called with last. While their lists are loading, `codes` still has the former ones. */
  let latest: string[] = []

  /** Turns the columns to these codes. A code that is missing or not in its list falls back to the first entry. */
  async function take(wanted: string[]) {
    const isCurrent = startRequest()
    latest = wanted
    const filled: Region[][] = []
    const chosen: Region[] = []
    isLoading.value = true
    problem.value = ''
    try {
      for (const [level, list] of lists.entries()) {
        const parent = chosen.at(-1)?.code
        const found = withFormer(await list(parent ?? ''), level, parent)
        if (!isCurrent()) return
        filled.push(found)
        const next = found.find(({ code }) => code === wanted[level]) ?? found[0]
        if (!next) break
        chosen.push(next)
      }
      columns.value = filled
      standing.value = chosen
      if (follows.value) region.value = chosen
    } catch (error) {
      const text = failureText(error)
      if (!isCurrent()) return
      if (columns.value[2]?.length) turnBack(text)
      else showPartial(filled, chosen, text)
    }
    isLoading.value = false
  }

  /** Scrolls the picker back to the region that is still selected. If it was closed meanwhile, nobody would see that. */
  function turnBack(failure: string) {
    showPrompt.LUMOshowToast(failure)
    standing.value = [...standing.value]
    if (follows.value && !isOpen.value) region.value = []
    follows.value = false
  }

  /** With no complete columns to go back to, shows those that loaded. */
  function showPartial(filled: Region[][], chosen: Region[], failure: string) {
    problem.value = failure
    columns.value = lists.map((_, level) => filled[level] ?? [])
    if (follows.value) region.value = standing.value = chosen
  }

  let finding: Promise<unknown> = Promise.resolve()

  /**
   * Selects the region of a new street by its names. Without a match it has none, and this rejects, unless another region
   * was requested meanwhile. What the names leave open stays so, unless there is nothing to choose: a guessed district
   * sends parcels astray. Resolves to what belongs to the street: the last name, if no region has it.
   */
  async function find(province = '', city = '', district = '') {
    const present = namesOf(region.value)
    if ([province, city, district].every((name, level) => name === (present[level] ?? ''))) {
      // A column that is being turned goes back. Otherwise, the lists that are loading are those of this region.
      if (isLoading.value && follows.value) {
        follows.value = false
        void take(region.value.map(({ code }) => code))
      }
      return ''
    }
    const isCurrent = startRequest()
    isLoading.value = true
    follows.value = false
    region.value = []
    try {
      const found = address.getFullAddressCode(province, city, district)
      finding = Promise.allSettled([found])
      const match = await found
      if (!isCurrent()) return
      const levels = [match.province, match.city, match.district].filter((level) => level !== undefined)
      columns.value = lists.map((_, level) => levels[level]?.data ?? [])
      standing.value = levels.map(({ data, index }) => data[index]!)
      const open = levels.findIndex(({ isGuess }) => isGuess)
      region.value = standing.value.slice(0, open < 0 ? undefined : open)
      return district === '市辖区' || region.value.some(({ name }) => name.includes(district)) ? '' : district
    } catch (error) {
      if (isCurrent()) throw error
      ignoreFailure(error)
    } finally {
      if (isCurrent()) isLoading.value = false
    }
  }

  /** Loads the columns, after a region that is still being found, and keeps a column that was changed meanwhile. */
  async function open() {
    isOpen.value = true
    await finding
    await take(isLoading.value ? latest : codes.value)
  }

  /** A column changed: the columns below it are reset. */
  function turn(level: number, turned: string[]) {
    follows.value = true
    return take(turned.slice(0, level + 1))
  }

  /** Chooses what the columns show. One that was still spinning is loading now, and the region follows it. */
  function confirm() {
    if (!isOpen.value) return
    isOpen.value = false
    if (!isLoading.value) region.value = standing.value
  }

  return {
    region,
    columns,
    codes,
    problem,
    isOpen,
    /** The first column has not arrived yet. */
    isBlank: computed(() => isLoading.value && !columns.value[0]?.length),
    /** The district's code, or that of a city without districts. Empty until one is chosen, and while a turned column loads. */
    areaCode,
    open,
    turn,
    confirm,
    find,
  }
}
