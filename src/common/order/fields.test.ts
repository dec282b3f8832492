/*
 * Checks which destination fields an order sends for each mix of store, address and on-spot
 * pick-up. Each row overrides a blank record, and the same choices are filled in for all rows.
 */
import { expect, it } from 'vitest'
import { firstChoices } from './choices'
import { deliveryFields } from './fields'
import { blankRecord, type OrderRecord } from './record'
import type { Order } from './useOrder'

const STORE = { selfTakeNo: 'ZT001', selfTakeStoreName: '海曙店', selfTakeAddress: '药行街1号', selfTakeTel: '0574' }
/**
 * The empty address and null phone number become undefined, which `toEqual` treats like absent
 * keys.
 */
const BARE_STORE = { selfTakeNo: 'ZT002', selfTakeStoreName: '江北店', selfTakeAddress: '', selfTakeTel: null as never }
const ON_SPOT = { isUsePutOnSpot: 'Y', onSpotMobile: '13900139000' }

it.each<[string, Partial<OrderRecord>, isOnSpot: boolean, object]>([
  ['home', { delivery: 'home' }, false, { memberDlvAddressId: '7001' }],
  ['the shopper on the spot', { delivery: 'home' }, true, ON_SPOT],
  ['a chosen store', { delivery: 'point' }, false, { selfTakeNo: 'ZT001', selfTakeStoreName: '海曙店' }],
  ['the fixed store', { delivery: 'fixed', store: STORE }, false, STORE],
  ['the fixed store, on the spot', { delivery: 'fixed', store: STORE }, true, { ...STORE, ...ON_SPOT }],
  [
    'a store without address and phone number',
    { delivery: 'fixed', store: BARE_STORE },
    false,
    { selfTakeNo: 'ZT002', selfTakeStoreName: '江北店' },
  ],
])('sends an order to %s', (_, fields, isOnSpot, sent) => {
  const record = { ...blankRecord, ...fields }
  const address = { recvAddressId: '7001' } as never
  // Address and store are both set in every row, so a field from the wrong source would show up in
  // the result.
  const choices = { ...firstChoices(record), address, point: STORE, isOnSpot, spotMobile: '13900139000' }
  // On the spot only `order.delivery` changes; `record.delivery` still decides whether a store is
  // sent.
  const order = { record, choices, delivery: isOnSpot ? 'spot' : record.delivery } as unknown as Order
  expect(deliveryFields(order)).toEqual(sent)
})
