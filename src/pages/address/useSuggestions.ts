import { ref } from 'vue'
import { ignoreFailure, toastFailure } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import { askAddressService } from './addressService'
import type { useAddressForm } from './useAddressForm'
import { namesOf } from './useRegion'

const withoutBlanks = (text: string) => text.replace(/\s/g, '')

/** Standard addresses of the chosen region for the street that is being typed. */
export function useSuggestions({ form, region }: Pick<ReturnType<typeof useAddressForm>, 'form' | 'region'>) {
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
    if (!region.areaCode.value) return
    const isCurrent = ask()
    try {
      const found = await find(typed, namesOf(region.region.value))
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

  /** Fills in the street, and the region too: the suggestion may be from elsewhere. */
  async function take(standardAddress: string) {
    close()
    const [province, city, third = '', ...rest] = standardAddress.split(' ')
    // The third part is the district, unless the town has none, as 仙桃市.
    form.address = third + rest.join('')
    const ownPart = await region.find(province, city, third).catch(toastFailure)
    if (ownPart === '') form.address = form.address.replace(third, '')
  }

  return { suggestions, suggest, close, take }
}
