import { request } from './request'

/** Asks the server for its time, in milliseconds. Where an estimate is enough, `serverNow` needs no request. */
export const findServerTime = async () => Number((await request.LumoRequest('SNSTC/sns/timestamp', {})).data)
