import { request, RequestError } from '@/common/server/request'
import { currentPage, EventChannel, host } from '@/host'
import { withIdNo } from './deliveryAddress'
import type { RecvAddress, SelfTakePoint } from './deliveryRecords'

export type ChosenAddress = ReturnType<typeof withIdNo>

export const POINTS_FAILED = '自提点获取失败'

/** The stores where these goods can be collected; null if the server has no list. */
export async function findPickUpPoints(singleCodes: string, loading = false): Promise<SelfTakePoint[] | null> {
  const path = 'ORDERTK/order/v1/getSelfTakeInfo'
  const reply = await request.LumoRequest(path, { singleCodes }, { login: true, loading })
  try {
    return JSON.parse(reply.object)
  } catch {
    throw new RequestError(POINTS_FAILED, reply)
  }
}

/** Opens the address book, with the address `id` marked. */
export function chooseAddress(id: string | undefined, onChosen: (address: ChosenAddress) => void) {
  const channel = new EventChannel()
  channel.on('acceptDataFromOpenedPage', ({ address }: { address: RecvAddress }) => onChosen(withIdNo(address)))
  return host.push(`/pages/address/addressList?source=1${id ? `&id=${encodeURIComponent(id)}` : ''}`, { channel })
}

/**
 * For an opener of the address book: gets the address that was chosen after a reload, before this page opened anew. It
 * is taken, because a page further below may wait for an address of its own.
 */
export function onAddressBroughtBack(onChosen: (address: ChosenAddress) => void) {
  const [choice] = (currentPage()?.channel.take('acceptDataFromOpenedPage') ?? []) as { address: RecvAddress }[]
  if (choice) onChosen(withIdNo(choice.address))
}

/** Opens the list of pick-up points, with the point `id` marked. */
export function choosePickUpPoint(
  offer: { list: readonly SelfTakePoint[]; codes?: string },
  id: string | undefined,
  onChosen: (point: SelfTakePoint) => void,
) {
  const channel = new EventChannel()
  channel.hand('acceptDataFromOpenerPage', offer)
  channel.on('acceptDataFromOpenedPage', ({ address }: { address: SelfTakePoint }) => onChosen(address))
  return host.push(`/pages/address/ztAddressList${id ? `?id=${encodeURIComponent(id)}` : ''}`, { channel })
}
