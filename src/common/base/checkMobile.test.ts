/*
 * Checks what `limitMobile` leaves in a field when more than eleven characters arrive.
 */
import { expect, it } from 'vitest'
import { limitMobile } from './checkMobile'

// Without its 86 the second number has just eleven digits, so it replaces even a full field.
it.each([
  { field: 'a full field', present: '13800138000', typed: '138500138000', after: '13800138000' },
  { field: 'a full field', present: '13800138000', typed: '+86 139 0013 9000', after: '13900139000' },
  { field: 'an empty field', present: '', typed: '139001390001', after: '13900139000' },
])('turns $typed in $field into $after', ({ present, typed, after }) => {
  expect(limitMobile(typed, present)).toBe(after)
})
