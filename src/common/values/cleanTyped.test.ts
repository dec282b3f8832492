/*
 * Mounts Vant's `Field` with both helpers, to show that a filled-in value survives while edits are
 * cleaned and cut.
 */
import { mount } from '@vue/test-utils'
import { Field } from 'vant'
import { expect, it } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { cleanTyped, limitTyped } from './cleanTyped'

it('cleans and limits what is typed, but not what was filled in', async () => {
  const text = ref('MARY ANN')
  const field = mount(() =>
    h(Field, {
      modelValue: text.value,
      'onUpdate:modelValue': (changed: string) => (text.value = changed),
      maxlength: limitTyped(6, text.value),
      formatter: cleanTyped(
        (typed) => typed.replace(' ', ''),
        () => text.value,
      ),
    }),
  )
  await field.get('input').trigger('blur')
  expect(text.value).toBe('MARY ANN')

  // The limit is 8 here, the length of the present value; the cut text equals that value, so its
  // space stays.
  await field.get('input').setValue('MARY ANNA')
  expect(text.value).toBe('MARY ANN')
  await field.get('input').setValue('MARY A')
  expect(text.value).toBe('MARYA')
  // With "MARYA" present the limit is back at 6.
  await field.get('input').setValue('MARYANN')
  expect(text.value).toBe('MARYAN')

  text.value = '6222 0212 3456 7890'
  await nextTick()
  expect(text.value).toBe('6222 0212 3456 7890')
})
