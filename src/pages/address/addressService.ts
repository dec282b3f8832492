import type { Calls } from '@/common/calls'
import { jsonRequest } from '@/common/server/request'
import { settings } from '@settings'

type ServicePath = Extract<keyof Calls, `ESHK/api/services/addrp/${string}`>

/** Asks the service that knows all addresses; it has no test server. Resolves with nothing when it found nothing. */
export async function askAddressService<P extends ServicePath>(
  path: P,
  fields: Calls[P]['fields'],
): Promise<Calls[P]['reply']['data'] | undefined> {
  const { data } = await jsonRequest(path, fields, settings.apiHost)
  return data?.status === 'OK' ? data : undefined
}
