/*
 * Turns the server's reply about a bargain into what the detail page shows, and starts new
 * bargains. `findDetail` fetches and hands the reply to `detailOf`, which adds the progress when a
 * bargain exists and the viewer's next step. `startBargain` falls back on the same lookup when its
 * own request gets no answer, so the meaning of 'share' in `stepOf` matters there too.
 */
import { Decimal } from 'decimal.js'
import { failedWith, ignoreFailure, request, RequestError } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { httpChangeHttps } from '@/common/values/secureAddress'
import { amountOf, textOf, twoDecimals } from '@/common/values/sentValues'
import { clockOf, LOAD_FAILED, payloadOf, type BargainLink } from './bargains'
import type { BargainDetailReply, BargainRecord, ProductFields } from './calls'

/** What the viewer can do next. */
export type Step = 'cut' | 'finished' | 'share' | 'start' | 'buy' | 'order' | 'exchange' | 'exchanged'

export function stepOf({ userinfo, kanjia_info: record }: Pick<BargainDetailReply, 'userinfo' | 'kanjia_info'>): Step {
  // The status may arrive as a string, hence `Number`. A missing record gives NaN and counts as
  // unfinished.
  const isFinished = Number(record?.kanjin_status) === 1
  // Without `is_my` the viewer is treated as the owner here, whereas `isOwn` in `detailOf` is then
  // false.
  if (!(userinfo?.is_my ?? true)) return isFinished ? 'finished' : 'cut'
  // For the owner, 'share' implies a record with an `id`. `startBargain` relies on this.
  if (!record || !isFinished) return record?.id ? 'share' : 'start'
  if (record.is_orv) return Number(record.act_order_status) === 2 ? 'order' : 'buy'
  // A missing or zero `exchange_time` gives 'exchange'.
  return Number(record.exchange_time) > 0 ? 'exchanged' : 'exchange'
}

/**
 * The record's own prices win over the product's. With 3 cuts needed and 1 made, 2 are left and
 * the text asks for help; with 4 made, `cutsLeft` stays at 0 and the text announces the deal. A
 * price of 100 now at 60 gives a saving of "40.00", and a missing current price gives "0.00".
 */
function progressOf(record: BargainRecord, product: BargainDetailReply['kanjia_product']) {
  const [cuts, cutsNeeded] = [amountOf(record.help_persons), amountOf(record.need_persons)]
  const cutsLeft = Math.max(0, cutsNeeded - cuts)
  const price = record.price ?? product.price
  const deal = `${twoDecimals(record.sale_price ?? product.sale_price)}元抢到${twoDecimals(price)}元的商品`
  return {
    id: String(record.id),
    cuts,
    cutsNeeded,
    cutsLeft,
    currentPrice: record.current_price,
    saving: Decimal.max(0, Decimal.sub(amountOf(price), amountOf(record.current_price ?? price))).toFixed(2),
    shareText: cutsLeft ? `帮我砍价，还有${cutsLeft}位好友帮我砍价就可${deal}。` : `我以${deal}，一起来玩吧！`,
  }
}

/**
 * A record without an `id` counts as no bargain, so `bargain` stays undefined. `records` is
 * undefined, not empty, when the reply has no shown items.
 */
function detailOf(reply: BargainDetailReply) {
  const { kanjia_product: product, kanjia_info: record } = reply
  return {
    title: textOf(product.title),
    picture: httpChangeHttps(product.image ?? ''),
    price: product.price,
    lowestPrice: product.sale_price,
    cutsNeeded: product.presons,
    rule: product.rule,
    clock: clockOf(product.product_status, product.product_time),
    recommended: listOf(product.recommed_products).map(({ images, ...goods }) => ({
      ...goods,
      picture: httpChangeHttps(images?.[0] ?? ''),
    })),
    bargain: record?.id ? progressOf(record, product) : undefined,
    records: reply.showKanjiaItems
      ? { shown: listOf(reply.showKanjiaItems), folded: listOf(reply.hiddenKanjiaItems) }
      : undefined,
    isOwn: !!reply.userinfo?.is_my,
    step: stepOf(reply),
  }
}

export type BargainDetail = ReturnType<typeof detailOf>

/** With an `id` that bargain, otherwise the product with the member's own bargain on it. */
export async function findDetail({ id, ...fields }: BargainLink) {
  // Only undefined selects the product request; any other `id` goes to the bargain request.
  const { data } = await (id === undefined
    ? request.LumoRequest('RODUvo/yx/api/kanjia/detail1', fields, { login: true })
    : request.LumoRequest('RODUvo/yx/api/kanjia/detail2', { ...fields, id }, { login: true }))
  // `detailOf` reads the product without checks, so a reply lacking one has to stop here.
  if (!data?.kanjia_product) throw new RequestError(LOAD_FAILED)
  return detailOf(data)
}

/** Resolves to the new bargain's id. */
export async function startBargain(fields: ProductFields & { tag?: string }) {
  try {
    return payloadOf(await request.LumoRequest('RODUvo/yx/api/kanjia/start', fields, { login: true }))
  } catch (error) {
    // Without an answer, the product tells whether the bargain was started all the same.
    const found = failedWith(error, 'no answer') && (await findDetail(fields).catch(ignoreFailure))
    // A failed lookup or any step but 'share' rethrows the error of the start itself. 'share'
    // guarantees that `bargain` is set, which the `!` below depends on.
    if (!found || found.step !== 'share') throw error
    return found.bargain!.id
  }
}
