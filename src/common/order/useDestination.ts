import { ref, type Ref } from 'vue'
import {
  chooseAddress,
  choosePickUpPoint,
  findPickUpPoints,
  onAddressBroughtBack,
  POINTS_FAILED,
} from '@/common/delivery/chooseDestination'
import { findAddresses } from '@/common/delivery/deliveryAddress'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'
import { changeQuery } from '@/common/page/changeQuery'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { currentPage } from '@/host'
import type { OrderChoices } from './choices'
import type { OrderRecord } from './record'

/** The stores where these goods can be collected; none when the request fails. */
export async function requestPoints(singleCodes: string, loading = false): Promise<SelfTakePoint[]> {
  return (await findPickUpPoints(singleCodes, loading).catch(ignoreFailure)) ?? []
}

/** Lets the shopper choose the address or the pick-up point of an order on their own pages. */
export function useDestination(record: Readonly<Ref<OrderRecord>>, choices: OrderChoices) {
  /** The chosen address may have been edited or deleted: only the address book can tell. */
  const isInDoubt = ref(false)
  const isRefreshing = ref(false)
  let points: readonly SelfTakePoint[] = []
  const page = currentPage()

  function keepAddress(address: RecvAddress) {
    choices.address = address
    if (page) changeQuery(page, { addressId: address.recvAddressId })
  }
  onAddressBroughtBack(keepAddress)

  const addressBeforeReload = ({ addresses }: OrderRecord) =>
    addresses.find(({ recvAddressId }) => recvAddressId === page?.query.addressId)

  function openAddressBook() {
    void chooseAddress(choices.address?.recvAddressId, keepAddress)
    isInDoubt.value = true
  }

  async function refreshAddress() {
    isInDoubt.value = false
    const { address } = choices
    if (!address) return
    isRefreshing.value = true
    // After a failure the address is kept; the server validates it with the order.
    const book = await findAddresses().catch(ignoreFailure)
    isRefreshing.value = false
    if (!book || choices.address !== address) return
    choices.address = book.find(({ recvAddressId }) => recvAddressId === address.recvAddressId) ?? null
  }

  /** Lets the first tap open the list at once. After a failure that tap requests it again. */
  async function preloadPoints() {
    const { delivery, codes, points: confirmed } = record.value
    if (delivery === 'point' && !confirmed && !points.length) points = await requestPoints(codes)
  }

  /**
   * A list that came with the confirmation may be empty: the page that shows it says so. Otherwise a toast says why there
   * is none.
   */
  async function findPoints() {
    const { points: confirmed, codes, noPointsText } = record.value
    if (!noPointsText) {
      if (confirmed) return confirmed
      if (!points.length) points = await requestPoints(codes, true)
      if (points.length) return points
    }
    showPrompt.LUMOshowToast(noPointsText ?? POINTS_FAILED)
  }

  const openPoints = oneAttempt(async ({ whileOpen }) => {
    const list = await whileOpen(findPoints())
    if (!list) return
    const offer = { list, codes: record.value.codes }
    void choosePickUpPoint(offer, choices.point?.selfTakeNo, (point) => (choices.point = point))
  })

  return {
    isInDoubt,
    isRefreshing,
    addressBeforeReload,
    openAddressBook,
    refreshAddress,
    preloadPoints,
    findPoints,
    openPoints,
  }
}
