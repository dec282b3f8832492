import { computed, ref, shallowRef } from 'vue'
import { useCountdown } from '@/common/page/countdown'
import { ignoreFailure, request } from '@/common/server/request'
import { newestOnly } from '@/common/waiting/newestOnly'
import { waitAtMost } from '@/common/waiting/waitAtMost'
import { inPairs, MOST_SHOWN, openGroups, stillOpen, type OpenGroup } from './openGroups'

const MOST_SQUADS = 3
/** Milliseconds for which the footer waits for the first reply. */
const PATIENCE = 1500

async function findReal(itemId: string, pageSize: number) {
  const fields = { pageNo: 0, pageSize, itemId }
  return openGroups((await request.LumoRequest('ORDERTK/order/group/findValidGroupByItemId', fields)).object?.result)
}

async function findFillers(itemId: string) {
  const fields = { pageNo: 0, pageSize: 10, itemId }
  return openGroups((await request.LumoRequest('ORDERTK/order/group/findInventedValidGroupByItemId', fields)).object)
}

/** The groups of an item that are looking for members. Failures show nothing. `itemId` is empty while none are offered. */
export function useOpenGroups(itemId: () => string | undefined, isPrivate: boolean) {
  const found = shallowRef<OpenGroup[]>([])
  const real = computed(() => stillOpen(found.value))
  const fillers = shallowRef<OpenGroup[]>([])
  /** The footer's buttons depend on the groups, and must not change their meaning under a finger. */
  const isAwaited = ref(true)
  const startLoad = newestOnly()

  async function load() {
    const isCurrent = startLoad()
    const id = itemId()
    if (!id) return
    const finding = findReal(id, isPrivate ? MOST_SQUADS : 10).catch(ignoreFailure)
    void waitAtMost(PATIENCE, finding).then(() => (isAwaited.value = false))
    const groups = await finding
    if (!isCurrent()) return
    if (isPrivate) return void (found.value = groups || found.value)
    found.value = groups || []
    if (real.value.length >= MOST_SHOWN) return
    const more = await findFillers(id).catch(ignoreFailure)
    if (more && isCurrent()) fillers.value = more
  }

  /** Squads stand on one page, without fillers. */
  const pages = computed(() => {
    if (isPrivate) return real.value.length ? [real.value] : []
    return inPairs([...real.value, ...stillOpen(fillers.value)])
  })

  const ends = computed(() => [...real.value, ...pages.value.flat()].map(({ endsAt }) => endsAt))
  useCountdown(() => (ends.value.length ? Math.min(...ends.value) : undefined), { onEnd: load })

  return { real, pages, isAwaited, load }
}
