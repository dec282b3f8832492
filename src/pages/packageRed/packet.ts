import { Decimal } from 'decimal.js'
import { schemeHandler } from '@/common/links/schemeHandler'
import { ignoreFailure, request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { writeQuery } from '@/host'
import type { PacketRecord } from './calls'

/*
 * The cash red packet is played in the mini program, and this client's page only shows a picture that says so. The
 * operations in this folder are what a playable screen calls.
 */

export const options = { login: true, loading: true }

const TARGET = 100
const PAGE_SIZE = 10
const stages: Record<string, 'collecting' | 'full' | 'withdrawn' | undefined> = {
  0: 'collecting',
  1: 'full',
  2: 'withdrawn',
}

export const stageOf = (status: unknown) => stages[String(status)] ?? 'expired'

/** A friend's packet that was filled shows the whole target, whatever is left in it. */
export function packetOf(record: PacketRecord | null, isOwn: boolean) {
  if (!record) throw new RequestError('')
  const stage = stageOf(record.status)
  const wasFilled = stage === 'full' || stage === 'withdrawn'
  const money = new Decimal(!isOwn && wasFilled ? TARGET : record.cashBalanceYuan || 0)
  return {
    id: String(record.prizeCashId),
    isOwn,
    stage,
    money: money.toString(),
    missing: Decimal.max(0, Decimal.sub(TARGET, money)).toFixed(2),
    /** The filled part of the progress bar, from 0 to 1. */
    progress: Decimal.min(1, money.div(TARGET)).toNumber(),
    pool: new Decimal(record.surplusBalance || 0).toFixed(0),
    endsAt: Date.now() + Number(record.endTime) * 1000,
  }
}

export type Packet = ReturnType<typeof packetOf>

export async function findFriendsPacket(prizeCashId: string) {
  const [{ object }, owner] = await Promise.all([
    request.LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/getBoostCash', { prizeCashId }, options),
    request
      .LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/getPrizeCash', { prizeCashId }, options)
      .catch(ignoreFailure),
  ])
  return { ...packetOf(object, false), id: prizeCashId, avatar: owner?.object?.headImgurl }
}

/** @public For the packet's screen, which only the mini program has yet; so are the two lists below. */
export async function findNews() {
  const fields = { memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/scrollCashList', fields, options)
  return listOf(object).map(({ description }) => description)
}

/** A `loadPage` for `usePagedList`, like `findWithdrawals`. @public */
export async function findCashRecords(prizeCashId: string, pageNo: number) {
  const fields = { prizeCashId, pageSize: PAGE_SIZE, pageNo }
  const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/cashList', fields, options)
  return { rows: listOf(object) }
}

/** @public */
export async function findWithdrawals(pageNo: number) {
  const fields = { pageSize: PAGE_SIZE, pageNo }
  const { object } = await request.LumoRequest_activity_php('RODUvo/yx/api/PrizeCash/withdrawCashList', fields, options)
  return { rows: listOf(object?.data) }
}

/** Browsing the page boosts the packet while that is collecting. */
export function openToBrowse(kind: 'flash' | 'campaign', code: string, packet: Packet | undefined) {
  const prizeCashId = packet?.stage === 'collecting' ? packet.id : undefined
  schemeHandler.gotoPage(
    kind === 'flash'
      ? `/pages/packageMS/pages/msIndexPage?${writeQuery({ c: code, prizeCashId })}`
      : `/pages/newdouble11/newdouble11?${writeQuery({ pageId: code, prizeCashId })}`,
  )
}
