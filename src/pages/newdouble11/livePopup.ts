import { getGlobalAPP } from '@/common/storage/globalData'
import { serverNow } from '@/common/storage/localStore'
import { markToday, passedToday } from '@/common/storage/onceADay'
import { readTime } from '@/common/values/clock'
import { typedText, type Entry } from './entries'

const KEY = 'showLiveView'

/** By `show_type`. Each says whether the pop-up may open, and counts it as shown. */
const frequencies: Record<string, (() => boolean) | undefined> = {
  1: function oncePerRun() {
    const { globalData } = getGlobalAPP()
    const isFirst = !globalData.showLiveView
    globalData.showLiveView = true
    return isFirst
  },
  2: function oncePerDay() {
    const isFirst = !passedToday(KEY)
    if (isFirst) markToday(KEY)
    return isFirst
  },
  3: () => true,
}

/** Whether the live pop-up opens now. A yes uses up its turn. */
export function takeLiveTurn({ configured }: Entry) {
  const now = Math.round(serverNow() / 1000) * 1000
  const isLive = readTime(typedText(configured.start_time)) < now && now < readTime(typedText(configured.end_time))
  return isLive && !!frequencies[typedText(configured.show_type)]?.()
}
