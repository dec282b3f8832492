import { computed, ref, shallowReactive } from 'vue'
import type { FlashGoods } from '@/common/campaigns/calls'
import { findFlashItems, findFlashTopic } from '@/common/campaigns/flashSale'
import { currentMemberId } from '@/common/page/loadState'
import { ignoreFailure } from '@/common/server/request'
import { amountOf } from '@/common/values/sentValues'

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
  /** By session. Each is there as soon as its own items have come. */
  const found = shallowReactive(new Map<number, FlashRow>())
  const rows = computed(() =>
    [...found]
      .sort(([first], [second]) => first - second)
      .map(([, row]) => row)
      .slice(0, MOST_ROWS),
  )

  const isLoading = ref(true)

  async function find() {
    const { flashList } = await findFlashTopic(TOPIC)
    const memberId = currentMemberId() || undefined
    const loadRow = async ({ id, startTime }: (typeof flashList)[number], session: number) => {
      const item = (await findFlashItems(id, { memberId })).itemList[session < 2 ? 0 : 1]
      const address = `/pages/packageMS/pages/msIndexPage?c=${TOPIC}&selectI=${session}`
      if (item && amountOf(item.price)) found.set(session, { item, startsAt: startTime.slice(11, 16), address })
    }
    await Promise.all(flashList.map((session, place) => loadRow(session, place).catch(ignoreFailure)))
  }

  async function load() {
    await find().catch(ignoreFailure)
    isLoading.value = false
  }

  return { rows, isLoading, load }
}
