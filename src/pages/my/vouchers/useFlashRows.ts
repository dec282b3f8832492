import { ref, shallowReactive } from 'vue'
import type { FlashGoods } from '@/common/campaigns/calls'
import { findFlashItems, findFlashTopic } from '@/common/campaigns/flashSale'
import { currentMemberId } from '@/common/page/loadState'
import { ignoreFailure } from '@/common/server/request'
import { amountOf } from '@/common/values/sentValues'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'

const TOPIC = '4201'
const MOST_ROWS = 5

export interface FlashRow {
  item: FlashGoods
  /** "10:00". */
  startsAt: string
  /** The flash sale page, opened at this row's session. */
  address: string
}

/** One item of each session: the first of the first two sessions, the second of all later ones. Without a price it is left out. */
export function useFlashRows() {
  /** It only grows at its end: a late row would move the others away from under a finger. */
  const rows = shallowReactive<FlashRow[]>([])
  const isLoading = ref(true)

  async function find() {
    const { flashList } = await findFlashTopic(TOPIC)
    const memberId = currentMemberId() || undefined
    /** By session: its row, or "none". A session that hasn't answered yet keeps its claim to one of the places. */
    const found = flashList.map((): FlashRow | 'none' | undefined => undefined)

    const findRow = async ({ id, startTime }: (typeof flashList)[number], session: number) => {
      const item = (await findFlashItems(id, { memberId })).itemList[session < 2 ? 0 : 1]
      const address = `/pages/packageMS/pages/msIndexPage?c=${TOPIC}&selectI=${session}`
      return item && amountOf(item.price) ? { item, startsAt: startTime.slice(11, 16), address } : undefined
    }
    const loading = flashList.map(async (session, place) => {
      found[place] = (await findRow(session, place).catch(ignoreFailure)) ?? 'none'
    })

    function show() {
      const first = found.filter((row) => row !== 'none').slice(0, MOST_ROWS)
      for (const row of first) if (row && !rows.includes(row)) rows.push(row)
    }
    const all = Promise.all(loading)
    // On a slow network too, rows that come shortly after one another keep the order of their sessions.
    await Promise.race([all, ...loading])
    await waitAtMost(SIDE_CALL_WAIT, all)
    show()
    await Promise.all(loading.map((one) => one.then(show)))
  }

  async function load() {
    await find().catch(ignoreFailure)
    isLoading.value = false
  }

  return { rows, isLoading, load }
}
