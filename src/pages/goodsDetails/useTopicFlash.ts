import { computed, shallowRef, watch } from 'vue'
import type { FlashGoods, FlashHours } from '@/common/campaigns/calls'
import { phaseOf } from '@/common/campaigns/flashPhase'
import { findFlashItems, findFlashTopic } from '@/common/campaigns/flashSale'
import { useCountdown } from '@/common/page/countdown'
import { ignoreFailure } from '@/common/server/request'
import { serverNow } from '@/common/storage/localStore'
import { microdateformatMaxHoure, readTime, shopDate } from '@/common/values/clock'
import { newestOnly } from '@/common/waiting/newestOnly'

/** The sale that a product belongs to; a tap opens that sale's page. */
type FlashMark = 'm4201' | 'm6457' | 'm8781'
export interface TopicFlashGoods extends FlashGoods {
  recordStatus: FlashMark
}

const MAIN = '4201'
const markOf = (topicCode: string): FlashMark =>
  topicCode === '6457' || topicCode === '8781' ? `m${topicCode}` : 'm4201'

const isRunning = (session: FlashHours) => phaseOf(session, serverNow()) === 'running'
const findSessions = async (topicCode: string) => (await findFlashTopic(topicCode)).flashList

/** The running flash sale items of a topic's categories. `only` names one sale to use instead of the usual three. */
export function useTopicFlash(only = '') {
  const ms_list = shallowRef<TopicFlashGoods[]>([])
  const sessions = shallowRef<FlashHours[]>([])
  /** The one whose items are shown. */
  const session = shallowRef<FlashHours>()
  const startLoad = newestOnly()
  let belongs: (goods: FlashGoods) => boolean = () => false

  async function findGoods(sessions: FlashHours[], topicCode: string): Promise<TopicFlashGoods[]> {
    const lists = await Promise.all(sessions.map(({ id }) => findFlashItems(id)))
    return lists
      .flatMap(({ itemList }) => itemList)
      .filter(belongs)
      .map((goods) => ({ ...goods, recordStatus: markOf(topicCode) }))
  }

  async function reload() {
    const isCurrent = startLoad()
    const topicCode = only || MAIN
    // The page works without a sale.
    const found = (await findSessions(topicCode).catch(ignoreFailure)) ?? []
    const running = found.findLast(isRunning)
    const lists: TopicFlashGoods[][] = []

    function show() {
      if (!isCurrent()) return
      ms_list.value = lists.flat()
      session.value = running
      sessions.value = found
    }

    /** Each sale's goods show as soon as they have come, behind those of the sales before it. */
    async function add(place: number, goods: Promise<TopicFlashGoods[]>) {
      lists[place] = (await goods.catch(ignoreFailure)) ?? []
      show()
    }

    /** The other two sales join the main one. */
    async function addOthers() {
      const [first] = (await findSessions('6457').catch(ignoreFailure)) ?? []
      if (!first) return
      const last = findSessions('8781').then((all) => findGoods(all.filter(isRunning), '8781'))
      await Promise.all([add(1, findGoods([first], '6457')), add(2, last)])
    }

    if (!running) return show()
    await Promise.all([add(0, findGoods([running], topicCode)), !only && addOthers()])
  }

  function load(isOfTopic: typeof belongs) {
    belongs = isOfTopic
    return reload()
  }

  const { left } = useCountdown(() => session.value && readTime(session.value.endTime))
  watch(
    () => sessions.value.findLast(isRunning)?.id !== session.value?.id,
    (isOutdated) => isOutdated && void reload(),
  )

  return {
    ms_list,
    /** The hour at which the sale began. */
    gears: computed(() => session.value && shopDate(readTime(session.value.startTime)).hours),
    /** Hours, minutes and seconds that are left. */
    clock: computed(() => microdateformatMaxHoure(left.value)),
    load,
  }
}
