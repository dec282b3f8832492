import { computed, shallowRef } from 'vue'
import { microdateformatMaxHoure, readTime } from '@/common/base/clock'
import { newestOnly } from '@/common/base/newestOnly'
import type { FlashGoods, FlashHours } from '@/common/campaigns/calls'
import { useCountdown } from '@/common/page/countdown'
import { ignoreFailure, request } from '@/common/server/request'
import { serverNow } from '@/common/storage/localStore'

/** The sale that a goods of the row belongs to, and whose page it opens. */
export type FlashMark = 'm4201' | 'm6457' | 'm8781'
export interface TopicFlashGoods extends FlashGoods {
  recordStatus: FlashMark
}

const MAIN = '4201'
const markOf = (topicCode: string): FlashMark =>
  topicCode === '6457' || topicCode === '8781' ? `m${topicCode}` : 'm4201'

const isRunning = ({ startTime, endTime }: FlashHours) =>
  readTime(startTime) <= serverNow() && serverNow() < readTime(endTime)

const findHours = async (topicCode: string) =>
  (await request.LumoRequest('MS/flash/topic/get', { topicCode })).object?.flashList ?? []

/** Joins the lists that could be loaded. */
const joinLoaded = async <Item>(lists: Promise<Item[]>[]) =>
  (await Promise.all(lists.map((list) => list.catch(ignoreFailure)))).flatMap((list) => list ?? [])

/** What is on sale now of a topic's categories. `only` takes the place of the shop's three sales. */
export function useTopicFlash(only = '') {
  const ms_list = shallowRef<TopicFlashGoods[]>([])
  const hours = shallowRef<FlashHours>()
  const ask = newestOnly()
  let belongs: (goods: FlashGoods) => boolean = () => false

  async function findGoods(of: FlashHours[], topicCode: string): Promise<TopicFlashGoods[]> {
    const replies = await Promise.all(of.map(({ id }) => request.LumoRequest('MS/flash/list/get', { id })))
    return replies
      .flatMap(({ object }) => object?.itemList ?? [])
      .filter(belongs)
      .map((goods) => ({ ...goods, recordStatus: markOf(topicCode) }))
  }

  /** The other two sales join the main one. */
  async function findOthers() {
    const [first] = await findHours('6457')
    if (!first) return []
    return joinLoaded([
      findGoods([first], '6457'),
      findHours('8781').then((all) => findGoods(all.filter(isRunning), '8781')),
    ])
  }

  async function reload() {
    const isCurrent = ask()
    const topicCode = only || MAIN
    // The page is whole without a sale.
    const running = (await findHours(topicCode).catch(ignoreFailure))?.findLast(isRunning)
    const goods = running ? await joinLoaded([findGoods([running], topicCode), ...(only ? [] : [findOthers()])]) : []
    if (!isCurrent()) return
    ms_list.value = goods
    hours.value = running
  }

  function load(isOfTopic: typeof belongs) {
    belongs = isOfTopic
    return reload()
  }

  const { left } = useCountdown(() => hours.value && readTime(hours.value.endTime), { onEnd: reload })

  return {
    ms_list,
    /** The hour at which the sale began. */
    gears: computed(() => hours.value && new Date(readTime(hours.value.startTime)).getHours()),
    /** Hours, minutes and seconds that are left. */
    clock: computed(() => microdateformatMaxHoure(left.value)),
    load,
  }
}
