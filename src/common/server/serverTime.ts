import { serverNow } from '@/common/storage/localStore'
import { request } from './request'

/** Asks the server for its time, in milliseconds. Where an estimate is enough, `serverNow` needs no request. */
export async function findServerTime() {
  const { data } = await request.LumoRequest('SNSTC/sns/timestamp', {})
  return Number(data) || serverNow()
}
