import type { Calls } from '@/common/calls'
import { jsonRequest } from '@/common/server/request'
import { settings } from '@settings'

type ServicePath = Extract<keyof Calls, `ESHK/api/services/addrp/${string}`>

/** Calls the address service, which has no test server. Resolves to undefined if it finds nothing. */
export async function askAddressService<P extends ServicePath>(
  path: P,
  fields: Calls[P]['fields'],
): Promise<Calls[P]['reply']['data'] | undefined> {
  const { data } = await jsonRequest(path, fields, settings.apiHost)
  return data?.status === 'OK' ? data : undefined
}
