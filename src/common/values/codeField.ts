import type { ObjectDirective } from 'vue'

/** Copying adds blanks and invisible signs, which no code has. */
const clean = (text: string) => text.replace(/[\s\p{Cf}]/gu, '')

function cleanField(event: Event) {
  const field = event.target as HTMLInputElement
  const { value, selectionStart } = field
  if ((event as InputEvent).isComposing || clean(value) === value) return
  const caret = clean(value.slice(0, selectionStart ?? undefined)).length
  field.value = clean(value)
  field.setSelectionRange(caret, caret)
}

/**
 * For a field that takes a code, such as `<Field v-code />`: drops blanks from what is typed or pasted. A `formatter`
 * would come too late, because Vant first cuts the text to its `maxlength`.
 */
export const vCode: ObjectDirective<HTMLElement> = {
  created: (element) => element.addEventListener('input', cleanField, { capture: true }),
}
