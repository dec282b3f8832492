import { ref, type Ref } from 'vue'
import { ignoreFailure } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import type { Region } from '@/store/address'
import { askAddressService } from './addressService'

const withoutBlanks = (text: string) => text.replace(/\s/g, '')

/** The part of a standard address that follows its three region names. */
export const streetOf = (standardAddress: string) => standardAddress.split(' ').slice(3).join('')

/** Standard addresses of the chosen region for the street that is being typed. */
export function useSuggestions(region: Ref<readonly Region[]>) {
  const suggestions = ref<{ title: string; original: string }[]>([])
  const known = new Map<string, typeof suggestions.value>()
  const ask = newestOnly()

  async function find(text: string, [province = '', city = '', district = '']: string[]) {
    const key = province + city + district + text
    if (!known.has(key)) {
      const fields = { text, defaultProvince: province, defaultCity: city, defaultDistrict: district }
      const found = await askAddressService('ESHK/api/services/addrp/getAddressSearch', fields)
      if (!found) return
      const all = found.address_search ?? []
      known.set(
        key,
        all.map(({ std_addr }) => ({ title: withoutBlanks(std_addr), original: std_addr })),
      )
    }
    return known.get(key)
  }

  async function suggest(typed: string) {
    if (!typed.trim()) return close()
    if (region.value.length < 3) return
    const isCurrent = ask()
    const names = region.value.map(({ name }) => name.replace('市辖区', ''))
    try {
      const found = await find(typed, names)
      if (found && isCurrent()) suggestions.value = found
    } catch (error) {
      // Suggestions are optional; typing goes on without them.
      ignoreFailure(error)
    }
  }

  function close() {
    ask()
    suggestions.value = []
  }

  return { suggestions, suggest, close }
}
