/*
 * Caches the lists of regions in reactive state: one list of provinces, and cities and districts
 * in maps by code. Readers get the state typed as read-only and change it through the update
 * methods.
 */
import { shallowReactive } from 'vue'

export interface Region {
  name: string
  code: string
}

/** Regions that were already fetched; they are the same for every member. */
const state = shallowReactive({
  provinceData: [] as Region[],
  cityData: {} as Record<string, Region[]>,
  districtData: {} as Record<string, Region[]>,
})

export const addressStore = {
  state: state as Readonly<typeof state>,
  updateProvinceData: (data: Region[]) => void (state.provinceData = data),
  updateCityData: ({ code, data }: { code: string; data: Region[] }) =>
    void (state.cityData = { ...state.cityData, [code]: data }),
  // Replaces the whole map, since `shallowReactive` does not notice a key added inside it.
  updateDistrictData: ({ code, data }: { code: string; data: Region[] }) =>
    void (state.districtData = { ...state.districtData, [code]: data }),
}
