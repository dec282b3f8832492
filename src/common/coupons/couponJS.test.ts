/*
 * Runs `couponJS.get_receiveLevel` on pairs of required and own levels, where one shared level is
 * enough.
 */
import { expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { couponJS } from './couponJS'

it.each([
  { required: '', own: '', isOpen: true },
  { required: '3', own: '1,3', isOpen: true },
  { required: '2', own: '1,3', isOpen: false },
  { required: '2,3', own: '1,3', isOpen: true },
  { required: '3', own: '1, 3', isOpen: false },
  { required: '1', own: '', isOpen: false },
])('a coupon for "$required" is open to "$own": $isOpen', async ({ required, own, isOpen }) => {
  localStore.set_receiveLevel(own)
  // A refusal rejects with `false`, so the catch turns it into a comparable value.
  expect(await couponJS.get_receiveLevel(required).catch((refused) => refused)).toBe(isOpen)
})
