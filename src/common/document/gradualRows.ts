import { computed, onScopeDispose, ref, watch, type Ref } from 'vue'

/** This many rows, about one screen, are rendered immediately. */
const FIRST = 8
const STEP = 4

/** Renders a few new rows per frame. A whole page of them at once would make scrolling stutter. */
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
