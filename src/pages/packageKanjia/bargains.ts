// The requests, addresses and states that the three bargain pages share.
import { localStore } from '@/common/storage/localStore'
import { failedWith, noAnswer, request, RequestError } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { writeQuery } from '@/host'
import type { ProductFields } from './calls'

export const LIST_ROUTE = 'pages/packageKanjia/pages/kanJiaListPage'
export const LOAD_FAILED = '加载失败'

export interface BargainLink extends ProductFields {
  id?: string
  tag?: string
}

export const listAddress = (alias: string, tag?: string) => `/${LIST_ROUTE}?${writeQuery({ alias, tag })}`
export const detailAddress = (link: BargainLink) =>
  `/pages/packageKanjia/pages/kanJiaDetailPage?${writeQuery({ ...link })}`
export const myBargainsAddress = (link: Partial<BargainLink>) =>
  `/pages/packageKanjia/pages/kanJiaMyListPage?${writeQuery({ ...link })}`

const states = ['upcoming', 'open', 'cutting', 'toPay', 'toExchange', 'soldOut', 'ended', 'done'] as const
export type BargainState = (typeof states)[number]

/** Reads `goods_status`, which counts from 1. */
export const stateOf = (code: number | string): BargainState | undefined => states[Number(code) - 1]

export type Phase = 'upcoming' | 'running' | 'ended'

/** An activity's phase, and when that ends by the phone's clock. */
export interface ActivityClock {
  phase: Phase
  until: number
}

const phases: Record<string, Phase> = { 0: 'upcoming', 1: 'upcoming', 2: 'running' }

export function clockOf(status: number | string, seconds: number | string): ActivityClock {
  const phase = phases[status] ?? 'ended'
  return { phase, until: phase === 'ended' ? 0 : Date.now() + Number(seconds) * 1000 }
}

/** Open to guests too: a member whose session has ended sees the activity as a guest does. */
export async function findActivity(alias: string, tag?: string) {
  const fields = { alias, tag: tag || localStore.getLumo_my_tag() || undefined }
  const find = () => request.LumoRequest('RODUvo/yx/api/kanjia/getList', fields, { login: isLogin() })
  const { data } = await find().catch((error) => {
    if (failedWith(error, 'no session')) return find()
    throw error
  })
  if (!data?.conf_data) throw new RequestError(LOAD_FAILED)
  return data
}

/** A success without its payload doesn't say what the server did. */
export function payloadOf({ data }: { data: number | string | null }) {
  if (data === null || data === undefined || data === '') throw noAnswer()
  return String(data)
}

/** Resolves to the amount cut. */
export const cutPrice = async (fields: ProductFields & { id: string }) =>
  payloadOf(await request.LumoRequest('RODUvo/yx/api/kanjia/kanjia', fields, { login: true }))

/** Resolves to the address of the order page. */
export async function buyBargain(id: string) {
  const activityOrderId = payloadOf(await request.LumoRequest('RODUvo/yx/api/kanjia/buy', { id }, { login: true }))
  return `/pages/packageKanjia/pages/kanJiaCreateOrderPage?${writeQuery({ activityOrderId })}`
}
