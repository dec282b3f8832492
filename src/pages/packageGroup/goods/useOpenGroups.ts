import { computed, shallowRef } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { useCountdown } from '@/common/page/countdown'
import { ignoreFailure, request } from '@/common/server/request'
import { inPairs, MOST_SHOWN, stillOpen, type OpenGroup } from './openGroups'

const MOST_SQUADS = 3

async function findReal(itemId: string, pageSize: number) {
  const fields = { pageNo: 0, pageSize, itemId }
  return stillOpen((await request.LumoRequest('ORDERTK/order/group/findValidGroupByItemId', fields)).object?.result)
}

async function findFillers(itemId: string) {
  const fields = { pageNo: 0, pageSize: 10, itemId }
  return stillOpen((await request.LumoRequest('ORDERTK/order/group/findInventedValidGroupByItemId', fields)).object)
}

/** The groups of an item that are looking for members. Failures show nothing. `itemId` is empty while none are offered. */
export function useOpenGroups(itemId: () => string | undefined, isPrivate: boolean) {
  const real = shallowRef<OpenGroup[]>([])
  const fillers = shallowRef<OpenGroup[]>([])
  const startLoad = newestOnly()

  async function load() {
    const isCurrent = startLoad()
    const id = itemId()
    if (!id) return
    const found = await findReal(id, isPrivate ? MOST_SQUADS : 10).catch(ignoreFailure)
    if (!isCurrent()) return
    if (isPrivate) return void (real.value = found || real.value)
    real.value = found || []
    if (real.value.length >= MOST_SHOWN) return
    const more = await findFillers(id).catch(ignoreFailure)
    if (more && isCurrent()) fillers.value = more
  }

  /** Squads stand on one page, without fillers. */
  const pages = computed(() => {
    if (isPrivate) return real.value.length ? [real.value] : []
    return inPairs([...real.value, ...fillers.value])
  })

  function onGroupEnd() {
    for (const groups of [real, fillers]) groups.value = groups.value.filter(({ endsAt }) => endsAt > Date.now())
    void load()
  }

  const ends = computed(() => [...real.value, ...pages.value.flat()].map(({ endsAt }) => endsAt))
  useCountdown(() => (ends.value.length ? Math.min(...ends.value) : undefined), { now: Date.now, onEnd: onGroupEnd })

  return { real, pages, load }
}
