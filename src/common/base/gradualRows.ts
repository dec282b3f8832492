import { computed, onScopeDispose, ref, watch, type Ref } from 'vue'

/** About what a screen shows; so many stand there at once. */
const FIRST = 8
const STEP = 4

/** New rows join a few with each frame: a whole page of them at once would stop the list under the finger. */
export function useGradualRows<Row>(rows: Ref<Row[]>) {
  const count = ref(FIRST)
  let frame = 0

  function grow() {
    cancelAnimationFrame(frame)
    if (count.value >= rows.value.length) return
    frame = requestAnimationFrame(() => {
      count.value += STEP
      grow()
    })
  }

  watch(
    rows,
    ({ length }) => {
      if (!length) count.value = FIRST
      grow()
    },
    { immediate: true, flush: 'sync' },
  )
  onScopeDispose(() => cancelAnimationFrame(frame))
  return computed(() => (count.value < rows.value.length ? rows.value.slice(0, count.value) : rows.value))
}
