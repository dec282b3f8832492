import { computed, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { usePageTimer } from '@/host'

/** An index that advances every `ms` while the page is shown, and wraps around at `count`. */
export function useTurns(count: MaybeRefOrGetter<number>, ms: number) {
  const turn = ref(0)
  usePageTimer().every(ms, () => (turn.value += 1), false)
  return computed(() => turn.value % Math.max(1, toValue(count)))
}
