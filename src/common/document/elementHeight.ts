import { onBeforeUnmount, onMounted, ref, type Ref } from 'vue'

/** The height of an element in px, followed while it changes; 0 at first. */
export function useElementHeight(element: Readonly<Ref<HTMLElement | null>>) {
  const height = ref(0)
  const measure = () => (height.value = element.value?.offsetHeight ?? 0)
  // A frame later: resizing the page from inside an observer is reported as an observer loop.
  const observer = new ResizeObserver(() => requestAnimationFrame(measure))
  onMounted(() => observer.observe(element.value!))
  onBeforeUnmount(() => observer.disconnect())
  return height
}
