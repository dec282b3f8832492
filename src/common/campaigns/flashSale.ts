import { isLoggedInOrAsk } from '@/common/member/askToLogIn'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, noAnswer, request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { readTime } from '@/common/values/clock'
import { listOf } from '@/common/values/listOf'
import type { FlashGoods, ListLimit } from './calls'

/** Under load the flash service answers with a success code and no record. */
export function requireRecord<Payload>(reply: { object?: Payload | null }) {
  if (!reply.object) throw new RequestError('活动太火爆了，重新加载试试...', reply)
  return reply.object
}

export async function findFlashTopic(topicCode: string, limit: ListLimit = {}) {
  const topic = requireRecord(await request.LumoRequest('MS/flash/topic/get', { topicCode, ...limit }))
  // A session that is still being set up has no start.
  return { ...topic, flashList: listOf(topic.flashList).filter(({ startTime }) => readTime(startTime) > 0) }
}

/** The items of a session. With a `memberId` they name that member's reminders. */
export async function findFlashItems(id: string, more: ListLimit & { memberId?: string } = {}) {
  const list = requireRecord(await request.LumoRequest('MS/flash/list/get', { id, ...more }))
  return { ...list, itemList: listOf(list.itemList) }
}

interface ReminderSubject {
  item: Pick<FlashGoods, 'id' | 'defaultSkuId' | 'productTitle' | 'price' | 'salePrice'>
  topicTitle?: string | null
  startTime: string
}

async function addReminder({ item, topicTitle, startTime }: ReminderSubject, loading: boolean) {
  const fields = {
    memberId: localStore.getMemberID(),
    mobileNumber: localStore.getMobileNumber(),
    flashItemId: item.id,
    flashSkuId: item.defaultSkuId,
    flashSkuTitle: item.productTitle || undefined,
    flashTopicTitle: topicTitle || undefined,
    salePrice: item.salePrice ?? undefined,
    price: item.price,
    flashStartTime: startTime,
  }
  const { object } = await request.LumoRequest('MS/flash/remind/add', fields, { login: true, loading })
  // The reminder may be set all the same: its id is looked up.
  if (!object) throw noAnswer()
  return String(object)
}

/** The id of the member's reminder for an item; empty without one. */
export async function findReminder(flashItemId: FlashGoods['id']) {
  const fields = { flashItemId, memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest('MS/flash/remind/get', fields, { login: true })
  return String(object?.id ?? '')
}

/**
 * Sets the member's reminder for the start of an item, or cancels the one given, and shows the result as a toast.
 * Resolves to the id of the reminder that is set afterwards; empty for none.
 */
export async function toggleReminder(subject: ReminderSubject, remindId: string, { loading = true } = {}) {
  if (!isLoggedInOrAsk()) return remindId

  async function change() {
    if (!remindId) return addReminder(subject, loading)
    const fields = { id: remindId, memberId: localStore.getMemberID() }
    await request.LumoRequest('MS/flash/remind/cancel', fields, { login: true, loading })
    return ''
  }

  /** Without an answer, the server may have changed the reminder all the same. */
  async function lookUp(error: unknown) {
    const found = failedWith(error, 'no answer') ? await findReminder(subject.item.id) : remindId
    if (!found === !remindId) throw error
    return found
  }

  try {
    const after = await change().catch(lookUp)
    showPrompt.LUMOshowToast(after ? '订阅成功，将在开抢前5分钟收到提醒~' : '秒杀提醒已取消，可能会抢不到哦~')
    return after
  } catch (error) {
    ignoreFailure(error)
    showPrompt.LUMOshowToast(remindId ? '取消订阅失败,请重新尝试！' : '订阅失败，请10秒后重新尝试')
    return remindId
  }
}
