/*
 * Loads the parcels of an order and turns them into what a page can show, with a numbered title, a
 * carrier, events and sometimes a link. `useLogistics` checks the order number before it asks the
 * server, then hands the list to `shownParcels`, which drops repeats first so that the numbering
 * counts distinct parcels.
 */
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { isSame } from '@/common/values/sentValues'
import type { Query } from '@/host'
import { settings } from '@settings'
import type { Parcel } from '../orderRecords'

/**
 * Split into characters, so index 0 is 一 and index 9 is 十.
 */
const numerals = [...'一二三四五六七八九十']
const DELIVERED = 3
const NO_CARRIER = 'null'

export type ShownParcel = ReturnType<typeof shownParcels>[number]

/** The service lists a parcel once for each product in it. */
const withoutRepeats = (parcels: Parcel[]) =>
  parcels.filter(({ mailNumber }, place) => parcels.findIndex((one) => one.mailNumber === mailNumber) === place)

export const shownParcels = (parcels: Parcel[]) =>
  withoutRepeats(parcels).map(({ mailNumber, expressName, redirectUrl, status, routes }, place) => {
    const address = redirectUrl ?? ''
    // A missing address also counts as an own page, but `address &&` below still leaves it without
    // a link.
    const hasOwnPage = !address.includes(settings.parcelTracking.hostWord)
    return {
      mailNumber,
      title: `包裹${numerals[place] ?? ''}`,
      carrier: expressName === NO_CARRIER ? '' : (expressName ?? ''),
      /** Missing until a carrier is assigned. */
      source: expressName === NO_CARRIER ? settings.parcelTracking.name : expressName,
      isDelivered: isSame(status, DELIVERED),
      routes: listOf(routes),
      /** The URL of an external tracking page. */
      page: address && (hasOwnPage || !routes) ? address + (address.includes('=') ? mailNumber : '') : '',
    }
  })

export const useLogistics = ({ orderNo = '' }: Query) =>
  useLoading(
    async () => {
      // A missing number defaults to '' and fails here too, before any request is sent.
      if (orderNo.length <= 5) throw new NotFoundError('参数订单号异常')
      const { object } = await request.LumoRequest('ORDERTK/order/v1/searchRoute', { orderNo }, { login: true })
      return shownParcels(listOf(object?.dispatchs))
    },
    // Shoppers come back here from the carrier's page.
    { keepsContent: true },
  )
