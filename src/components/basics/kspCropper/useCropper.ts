import { computed, onScopeDispose, shallowRef } from 'vue'

/** The picture that is open in a `kspCropper`, and what it was chosen for. */
export function useCropper<Purpose>() {
  const picked = shallowRef<{ url: string; purpose: Purpose }>()

  function open(file: File, purpose: Purpose) {
    close()
    picked.value = { url: URL.createObjectURL(file), purpose }
  }

  /** Returns the picture's purpose; undefined when it is closed already, as at a second tap on the cropper's button. */
  function close() {
    if (!picked.value) return undefined
    const { url, purpose } = picked.value
    URL.revokeObjectURL(url)
    picked.value = undefined
    return purpose
  }
  onScopeDispose(close, true)

  return { url: computed(() => picked.value?.url ?? ''), open, close }
}
