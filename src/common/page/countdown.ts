import { computed, ref, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { getGlobalAPP } from '@/common/storage/globalData'
import { renewServerNow, serverNow } from '@/common/storage/localStore'
import { dateformat } from '@/common/values/clock'
import { usePageTimer } from '@/host'

interface CountdownOptions {
  /** Called once at the end, also if the page was hidden then. Not called for an end that had already passed. */
  onEnd?: () => void
  /** The phone's clock for what was given as a duration. */
  now?: typeof Date.now
}

/** Counts down to a moment in milliseconds by the server's clock; the moment may become known later, or change. */
export function useCountdown(
  end: MaybeRefOrGetter<number | null | undefined>,
  { onEnd, now = serverNow }: CountdownOptions = {},
) {
  const { every } = usePageTimer()
  /** Milliseconds. */
  const left = ref(0)
  /** While it runs. */
  let stop: (() => void) | undefined

  const read = () => (left.value = Math.max(0, (toValue(end) ?? 0) - now()))

  function halt() {
    stop?.()
    stop = undefined
  }

  function tick() {
    if (read() > 0) return
    halt()
    renewServerNow()
    onEnd?.()
  }

  function start() {
    halt()
    if (read() > 0) stop = every(1000, tick)
  }

  watch(() => toValue(end), start, { immediate: true })
  // Until the server's time is known, a phone whose clock is wrong takes an end for past, or one that is past for open.
  watch(
    () => getGlobalAPP().globalData.ServerTimestamp,
    () => (stop ? tick() : start()),
  )

  /** Two digits each. */
  const parts = computed(() => {
    const [days, hours, minutes, seconds] = dateformat(Math.ceil(left.value / 1000))
    return { days, hours, minutes, seconds }
  })

  /** For `clock-boxes`: hours, minutes and seconds, behind the days if there are any. */
  const boxes = computed(() => {
    const { days, hours, minutes, seconds } = parts.value
    return Number(days) ? [days, hours, minutes, seconds] : [hours, minutes, seconds]
  })

  return { left, parts, boxes }
}
