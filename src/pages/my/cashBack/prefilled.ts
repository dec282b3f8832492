import { reactive } from 'vue'

/** A field's text that follows the server's value until the member types into it. */
export function prefilled() {
  let wasTyped = false
  const field = reactive({
    text: '',
    type(text: string) {
      wasTyped = true
      field.text = text
    },
    prefill(text: string) {
      if (!wasTyped) field.text = text
    },
  })
  return field
}
