import { computed, ref, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { dateformat } from '@/common/base/clock'
import { getGlobalAPP } from '@/common/storage/globalData'
import { serverNow } from '@/common/storage/localStore'
import { usePageTimer } from '@/host'

interface CountdownOptions {
  /** Called once at the end, also if the page was hidden then. Not called for an end that had already passed. */
  onEnd?: () => void
  now?: () => number
}

/** Counts down to a moment in milliseconds by the server's clock; the moment may become known later, or change. */
export function useCountdown(
  end: MaybeRefOrGetter<number | null | undefined>,
  { onEnd, now = serverNow }: CountdownOptions = {},
) {
  const { every } = usePageTimer()
  /** Milliseconds. */
  const left = ref(0)
  let stop = () => {}

  const read = () => (left.value = Math.max(0, (toValue(end) ?? 0) - now()))

  function tick() {
    if (read() > 0) return
    stop()
    onEnd?.()
  }

  function start() {
    stop()
    if (read() > 0) stop = every(1000, tick)
  }

  watch(() => toValue(end), start, { immediate: true })
  // Until the server's time is known, a phone whose clock is ahead takes an end for past.
  watch(
    () => getGlobalAPP().globalData.ServerTimestamp,
    () => left.value || start(),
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
