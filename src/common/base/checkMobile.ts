/** A valid mobile number has eleven digits, without spaces or country code. */
export const checkMobile = (text: string) => /^1\d{10}$/.test(text)

/**
 * Removes what contacts and autofill add to a number: country code, spaces and dashes. Full-width digits, as Chinese
 * input methods write them, become plain ones.
 */
export const cleanMobile = (text: string) =>
  text
    .normalize('NFKC')
    .replace(/\D/g, '')
    .replace(/^(00)?86(?=1)/, '')

/** `cleanMobile` for a field of eleven digits. A full one takes no more: the new digit would push out the last. */
export function limitMobile(typed: string, present: string) {
  const digits = cleanMobile(typed)
  return digits.length > 11 && present.length === 11 ? present : digits.slice(0, 11)
}

/**
 * For the `beforeinput` of a field with `limitMobile`, which would move the cursor over the next digit when it refuses
 * one: a backspace would then delete the wrong digit.
 */
export function keepCursor(event: Event) {
  const { value, selectionStart, selectionEnd } = event.target as HTMLInputElement
  const isFull = value.length === 11 && selectionStart === selectionEnd
  if (isFull && (event as InputEvent).data?.length === 1) event.preventDefault()
}
