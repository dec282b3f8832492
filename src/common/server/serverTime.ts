import { serverNow } from '@/common/storage/localStore'
import { request } from './request'

/** Asks the server for its time, in milliseconds, and sets the clock by it. Usually `serverNow` needs no request. */
export async function findServerTime() {
  await request.readServerTime()
  return serverNow()
}
