/*
 * Runs `stepOf` through a table that reaches all eight steps, with 'start' for both a missing and
 * an empty record. Some statuses are strings, because `stepOf` has to accept '1' as well as 1. The
 * row without `is_my` shows that such a viewer counts as the owner.
 */
import { expect, it } from 'vitest'
import { stepOf, type Step } from './bargainDetail'
import type { BargainRecord } from './calls'

const finished = { id: 7, kanjin_status: 1, is_orv: true }

it.each<[Step, isMine: boolean | undefined, Partial<BargainRecord> | undefined]>([
  ['start', true, undefined],
  ['start', true, {}],
  ['share', undefined, { id: 7, kanjin_status: 0 }],
  ['buy', true, { ...finished, kanjin_status: '1', act_order_status: 1 }],
  ['order', true, { ...finished, act_order_status: '2' }],
  ['exchange', true, { ...finished, is_orv: false, exchange_time: 0 }],
  ['exchanged', true, { ...finished, is_orv: false, exchange_time: 1780000000 }],
  ['cut', false, { id: 7, kanjin_status: 0 }],
  ['finished', false, finished],
])('offers "%s" when is_my is %s and the bargain is %j', (step, is_my, record) => {
  expect(stepOf({ userinfo: { is_my }, kanjia_info: record as BargainRecord })).toBe(step)
})
