import { ref, type Ref } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { findAddresses, withIdNo } from '@/common/delivery/deliveryAddress'
import type { RecvAddress, SelfTakePoint } from '@/common/delivery/deliveryRecords'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/failure'
import { request } from '@/common/server/request'
import { EventChannel, host } from '@/host'
import type { OrderChoices } from './choices'
import type { OrderRecord } from './record'

/** The stores where these goods can be collected; none when the request fails. */
export async function requestPoints(singleCodes: string, loading = false): Promise<SelfTakePoint[]> {
  const path = 'ORDERTK/order/v1/getSelfTakeInfo'
  try {
    const { object } = await request.LumoRequest(path, { singleCodes }, { login: true, loading })
    return JSON.parse(object) ?? []
  } catch (error) {
    if (!(error instanceof SyntaxError)) ignoreFailure(error)
    return []
  }
}

/** Lets the shopper choose the address or the pick-up point of an order on their own pages. */
export function useDestination(record: Readonly<Ref<OrderRecord>>, choices: OrderChoices) {
  /** The address book was opened, so the chosen address may have been edited or deleted. */
  const wasInBook = ref(false)
  const isRefreshing = ref(false)
  let points: readonly SelfTakePoint[] = []

  function openAddressBook() {
    const channel = new EventChannel()
    channel.on('acceptDataFromOpenedPage', ({ address }: { address: RecvAddress }) => {
      choices.address = withIdNo(address)
    })
    const id = choices.address?.recvAddressId
    void host.push(`/pages/address/addressList?source=1${id ? `&id=${encodeURIComponent(id)}` : ''}`, { channel })
    wasInBook.value = true
  }

  async function refreshAddress() {
    wasInBook.value = false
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

  /** Toasts when there are none. */
  async function findPoints() {
    if (!points.length) points = record.value.points ?? (await requestPoints(record.value.codes, true))
    if (!points.length) showPrompt.LUMOshowToast(record.value.noPointsText ?? '自提点获取失败')
    return points
  }

  const openPoints = oneAttempt(async ({ whileOpen }) => {
    const list = await whileOpen(findPoints())
    if (!list.length) return
    const channel = new EventChannel()
    channel.hand('acceptDataFromOpenerPage', { list, codes: record.value.codes })
    channel.on('acceptDataFromOpenedPage', ({ address }: { address: SelfTakePoint }) => {
      choices.point = address
    })
    const id = choices.point?.selfTakeNo
    void host.push(`/pages/address/ztAddressList${id ? `?id=${encodeURIComponent(id)}` : ''}`, { channel })
  })

  return { wasInBook, isRefreshing, openAddressBook, refreshAddress, preloadPoints, findPoints, openPoints }
}
