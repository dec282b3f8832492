/*
 * Keeps the member's message list for one message type at a time, along with the unread counts of
 * both types. Choosing a type reloads the list from its first page, and each loaded page may bring
 * rows, which are then split into unread and read. Opening a message leads to its order or to its
 * own detail page.
 */
import { computed, ref, shallowRef } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { newestOnly } from '@/common/waiting/newestOnly'
import { writeQuery } from '@/host'
import type { MessageRecord, MessageType } from './calls'
import { isUnread, markRead } from './messages'

function open(message: MessageRecord) {
  const { orderNo } = message
  const rid = String(message.rId)
  // Nothing is marked here, because `useMessage` does that once the detail has loaded.
  if (!orderNo) return schemeHandler.gotoPage(`/pages/packageNotify/pages/notifyDetailPage?${writeQuery({ rid })}`)
  schemeHandler.gotoPage(`/pages/order/detailOrder?${writeQuery({ orderNo, rid })}`)
  // An order message bypasses `useMessage`, so it has to be marked here. The call is not awaited
  // and cannot hold up the navigation.
  if (isUnread(message)) void markRead(rid)
}

export function useMessageList() {
  const type = ref<MessageType>('sys')
  const unreadCounts = shallowRef<Partial<Record<MessageType, number>>>({})
  const startRequest = newestOnly()

  const list = usePagedList({
    pageSize: 20,
    fallbackText: '消息通知加载失败,请稍后再试！',
    async loadPage(pageNo, pageSize) {
      // Only a first page may set the counts, and only if no later first page has started. If the
      // member switches from sys to order, a late sys reply cannot overwrite the newer counts.
      // Later pages leave them alone.
      const isNewest = pageNo === 1 ? startRequest() : () => false
      const fields = { memberId: localStore.getMemberID(), pageNo, pageSize, msgType: type.value }
      const { object } = await request.LumoRequest('MEMBERTK/msg/v1/findAllMsg', fields)
      if (object?.msgList && isNewest()) unreadCounts.value = { sys: object.unReadSys, order: object.unReadOrder }
      return { rows: listOf(object?.msgList?.result) }
    },
    idOf: ({ rId }) => rId,
  })

  function choose(chosen: MessageType) {
    if (chosen === type.value) return
    // The type has to change before the reload, since `loadPage` reads it when building its
    // request. Choosing the current type again returns earlier and reloads nothing.
    type.value = chosen
    return list.loadFirst()
  }

  const unread = computed(() => list.rows.value.filter(isUnread))
  const read = computed(() => list.rows.value.filter((message) => !isUnread(message)))

  return { type, unreadCounts, list, unread, read, choose, open }
}
