import { computed, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { usePageTimer } from '@/host'

/** Takes turns in showing the parts of a list: the number of the part rises every `ms` and begins again. */
export function useTurns(count: MaybeRefOrGetter<number>, ms: number, first = 0) {
  const turn = ref(first)
  usePageTimer().every(ms, () => (turn.value += 1), false)
  return computed(() => turn.value % Math.max(1, toValue(count)))
}
