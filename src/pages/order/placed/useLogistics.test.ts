/*
 * Checks what `shownParcels` makes of the service's parcels: repeats dropped, titles numbered, and
 * a link that depends on the address and on whether events came along. It calls the function
 * directly, without a request or a page.
 */
import { expect, it } from 'vitest'
import { settings } from '@settings'
import type { Parcel } from '../orderRecords'
import { shownParcels } from './useLogistics'

const parcel = (mailNumber: string, fields: Partial<Parcel> = {}): Parcel => ({
  mailNumber,
  expressName: '栖风快递',
  redirectUrl: 'https://express.example/?num=',
  status: 0,
  routes: [],
  ...fields,
})

it('shows each parcel once, however many products it contains', () => {
  const parcels = shownParcels([parcel('A'), parcel('A'), parcel('B', { status: 3 })])
  expect(parcels.map(({ title, mailNumber, isDelivered }) => [title, mailNumber, isDelivered])).toEqual([
    ['包裹一', 'A', false],
    ['包裹二', 'B', true],
  ])
})

it('has numerals for ten parcels', () => {
  // The place is counted from 0, so `N9` is the tenth parcel. The eleventh has no numeral and
  // keeps the bare word.
  const parcels = shownParcels(Array.from({ length: 11 }, (_, place) => parcel(`N${place}`)))
  expect(parcels.slice(-2).map(({ title }) => title)).toEqual(['包裹十', '包裹'])
})

const tracking = `https://${settings.parcelTracking.hostWord}.example/`

// The default `routes` is an empty list, which still counts as having events here; null does not.
it.each([
  ['with the number behind "="', {}, 'https://express.example/?num=A'],
  ['as it is', { redirectUrl: 'https://express.example/' }, 'https://express.example/'],
  ['not at the tracking service, whose events are here', { redirectUrl: tracking }, ''],
  ['at the tracking service when there are no events', { redirectUrl: tracking, routes: null }, tracking],
])("opens the carrier's page %s", (_, fields, page) => {
  expect(shownParcels([parcel('A', fields)])[0]!.page).toBe(page)
})
