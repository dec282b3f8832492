import { computed, shallowRef } from 'vue'
import type { ShownGoods } from '@/common/goods/goods'
import { useLoading, type Loading } from '@/common/page/loading'
import { toastFailure } from '@/common/server/request'
import { fillUp, findBandGoods, findConfigured, findRecommended } from './zoneGoods'
import type { Zone } from './zones'

/** A block keeps its products, and so the shopper's place, when a reload fails or finds nothing. */
function useBlock(find: () => Promise<ShownGoods[]>) {
  const block: Loading<ShownGoods[]> = useLoading(
    async () => {
      const found = await find()
      return found.length ? found : (block.data.value ?? [])
    },
    { keepsContent: true, isPublic: true },
  )
  return block
}

/** The three product blocks of a zone. */
export function useZoneGoods(zone: Zone) {
  const codes = shallowRef<string[]>([])

  // A zone without configured products shows nothing but the best sellers of its second block.
  const band = useBlock(async () => (codes.value.length ? findBandGoods(zone) : []))
  const recommended = useBlock(async () => (codes.value.length ? findRecommended() : []))
  const starters = useBlock(findStarters)

  async function findStarters(): Promise<ShownGoods[]> {
    const configured = await findConfigured(zone, codes.value)
    try {
      return await fillUp(zone, configured)
    } catch (error) {
      // The configured products alone are better than an empty block, but not than the list already shown.
      if (!configured.length || starters.data.value) throw error
      toastFailure(error)
      return configured
    }
  }

  const posterGoods = computed(() =>
    (starters.data.value ?? []).filter(({ code }) => zone.hasSingleRow || codes.value.includes(code)),
  )

  function load(configuredCodes: string[]) {
    codes.value = configuredCodes
    return Promise.all([starters.load(), band.load(), recommended.load()])
  }

  return { band, starters, recommended, posterGoods, load }
}
