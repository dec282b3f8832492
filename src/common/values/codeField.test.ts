/*
 * Types into a Vant `Field` with the directive and compares the model, the shown text and the
 * caret.
 */
import { mount } from '@vue/test-utils'
import { Field } from 'vant'
import { expect, it } from 'vitest'
import { h, ref, withDirectives } from 'vue'
import { vCode } from './codeField'

// The new caret is the count of cleaned characters before the old one: "12 " leaves 2. Dashes and
// letters are kept.
it.each([
  { typed: '123 456', caret: 7, code: '123456', newCaret: 6 },
  { typed: '\u200B\u2067\u202D1234\u00A056\u202C\u2060', caret: 13, code: '123456', newCaret: 6 },
  { typed: '12 3456', caret: 3, code: '123456', newCaret: 2 },
  { typed: '12-3x', caret: 5, code: '12-3x', newCaret: 5 },
])('takes $code from $typed before its length is limited', async ({ typed, caret, code, newCaret }) => {
  const text = ref('')
  const update = (changed: string) => (text.value = changed)
  // "123 456" has seven characters, so cutting it to six before cleaning would lose the last
  // digit.
  const field = () => h(Field, { modelValue: text.value, 'onUpdate:modelValue': update, maxlength: 6 })
  // An element outside the document cannot take focus.
  const page = mount(() => withDirectives(field(), [[vCode]]), { attachTo: document.body })

  const input = page.get('input')
  input.element.focus()
  input.element.value = typed
  input.element.setSelectionRange(caret, caret)
  await input.trigger('input')
  expect([text.value, input.element.value, input.element.selectionStart]).toEqual([code, code, newCaret])
  page.unmount()
})
