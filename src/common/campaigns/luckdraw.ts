// The daily draw service, which the scratch card and the daily red packet use.
import { failedWith, noAnswer, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'

const SESSION = { login: true }

const player = (luckdrawId: string) => ({
  alias: `luckdraw${luckdrawId}`,
  openId: localStore.getPayOpenid(),
  mid: localStore.getMobileNumber(),
})

export async function findChances(luckdrawId: string) {
  const { object } = await request.LumoRequest_add_php('RODUvo/yx/api/Luckdraw3/hasLuck', player(luckdrawId), SESSION)
  if (!object?.data) throw noAnswer()
  return Number(object.data.luckNum) || 0
}

export async function spendChance(luckdrawId: string) {
  const { object } = await request.LumoRequest_add_php('RODUvo/yx/api/Luckdraw3/draw', player(luckdrawId), SESSION)
  return object?.data
}

/** The values of a help link that name its sharer. */
export interface Friend {
  helpMid: string
  helpOpenId: string
}

export function addChance(luckdrawId: string, { helpMid, helpOpenId }: Friend) {
  const { alias, mid } = player(luckdrawId)
  const fields = { alias, openId: helpOpenId, mid: helpMid, helpMid: mid }
  return request.LumoRequest_add_php('RODUvo/yx/api/Luckdraw3/addLuckNum', fields, SESSION)
}

export async function findRecords(luckdrawId: string) {
  const path = 'RODUvo/yx/api/Luckdraw3/findLuckList'
  const { object } = await request.LumoRequest_add_php(path, player(luckdrawId), SESSION)
  return object?.data
}

/** The code with which the server refused; NaN for any other failure. */
export const refusalCode = (error: unknown) => (failedWith(error, 'refused') ? Number(error.returnCode) : NaN)
