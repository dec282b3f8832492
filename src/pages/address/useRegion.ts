import { computed, ref, shallowRef } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { address, type RegionMatch } from '@/common/delivery/address'
import type { RecvAddress } from '@/common/delivery/deliveryRecords'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText } from '@/common/server/request'
import type { Region } from '@/store/address'

const regionsOf = (stored: RecvAddress): Region[] => [
  { name: stored.provinceName, code: stored.provinceCode },
  { name: stored.cityName, code: stored.cityCode },
  { name: stored.countyName, code: stored.countyCode },
]

/** Regions of one level below the region above it. */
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
  const ask = newestOnly()

  const codes = computed(() => region.value.map(({ code }) => code))

  /** Takes the regions with these codes; where none is given, or it lies elsewhere, the first of the list. */
  async function take(wanted: string[]) {
    const isCurrent = ask()
    const filled: Region[][] = []
    const chosen: Region[] = []
    isLoading.value = true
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
      showPrompt.LUMOshowToast(text)
      turnBack()
    }
    isLoading.value = false
  }

  /** The columns show again what is still chosen. */
  function turnBack() {
    region.value = [...region.value]
  }

  /** Takes a region by its names; rejects when there is none like it. */
  async function find(province = '', city = '', district = '') {
    const isCurrent = ask()
    try {
      const match = await address.getFullAddressCode(province, city, district)
      if (!isCurrent()) return
      const levels: RegionMatch[] = [match.province, match.city, match.district]
      columns.value = levels.map(({ data }) => data)
      region.value = levels.map(({ data, index }) => data[index]!)
    } finally {
      if (isCurrent()) isLoading.value = false
    }
  }

  return {
    region,
    columns,
    codes,
    /** Empty until a district is chosen, and while a turned column still loads those below it. */
    countyCode: computed(() => (isLoading.value ? '' : (codes.value[2] ?? ''))),
    /** Fills the columns; who has not chosen yet gets the first region, which is the shop's own. */
    open: () => take(codes.value),
    /** A column was turned: those below it start anew. */
    turn: (level: number, turned: string[]) => take(turned.slice(0, level + 1)),
    find,
  }
}
