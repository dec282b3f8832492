import { shallowRef } from 'vue'
import {
  chooseAddress,
  choosePickUpPoint,
  findPickUpPoints,
  onAddressBroughtBack,
  POINTS_FAILED,
} from '@/common/delivery/chooseDestination'
import type { ChosenAddress } from '@/common/delivery/chooseDestination'
import { findAddresses } from '@/common/delivery/deliveryAddress'
import type { SelfTakePoint } from '@/common/delivery/deliveryRecords'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { oneTrip } from '@/common/waiting/oneTrip'
import type { Trial } from './trial'

/**
 * Where a trial's product goes: to a pick-up point or to an address, as the item says.
 * `onAddress` runs when an address is chosen, and when its phone number has been edited.
 */
export function useTrialDestination(trial: Trial | undefined, onAddress: (address: ChosenAddress) => void) {
  const isCollected = trial?.deliveryType === 'self'
  const address = shallowRef<ChosenAddress>()
  const point = shallowRef<SelfTakePoint>()
  let points: Promise<SelfTakePoint[] | null | undefined> | undefined

  /** Requests them once, and again after a failure, which gives undefined. */
  const findPoints = () =>
    (points ??= findPickUpPoints(trial?.singleCode ?? '').catch((error) => {
      points = undefined
      showPrompt.LUMOshowToast(POINTS_FAILED)
      return ignoreFailure(error)
    }))

  /** The chosen address may have been edited or deleted in the address book. */
  async function refreshAddress() {
    const chosen = address.value
    const book = chosen && (await findAddresses().catch(ignoreFailure))
    if (!book || address.value !== chosen) return
    address.value = book.find((one) => one.recvAddressId === chosen.recvAddressId)
    if (address.value && address.value.recvMobile !== chosen.recvMobile) onAddress(address.value)
  }

  const load = () => (isCollected ? findPoints() : refreshAddress())

  function keepAddress(chosen: ChosenAddress) {
    address.value = chosen
    onAddress(chosen)
  }

  onAddressBroughtBack(keepAddress)

  const choose = oneTrip(async ({ whileOpen, leave }) => {
    if (!isCollected) return leave(() => chooseAddress(address.value?.recvAddressId, keepAddress))
    const list = await whileOpen(findPoints())
    if (list === null) showPrompt.LUMOshowToast('暂无自提地址！')
    if (list) return leave(() => choosePickUpPoint({ list }, point.value?.selfTakeNo, (one) => (point.value = one)))
  })

  /** The application's fields for the destination; undefined until one is chosen. */
  function fieldsFor(contactTel: string) {
    if (!isCollected) return address.value && { memberDlvAddressId: address.value.recvAddressId }
    if (!point.value?.selfTakeNo) return
    const { selfTakeNo } = point.value
    const name = point.value.selfTakeStoreName || undefined
    return { selfTakeNo, selfTakeStoreName: name, selfTakeAddress: name, selfTakeTel: contactTel }
  }

  return { isCollected, address, point, load, choose, fieldsFor }
}
