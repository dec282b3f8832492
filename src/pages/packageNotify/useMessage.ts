/*
 * Loads one message by its id and marks it as read if it was unread. Callers go through
 * `loadOnce`, which loads, looks at the resulting status and offers a way back when there is no
 * message to show. The status lives in `message`, so a repeated call after success does nothing,
 * while one after a failure tries again.
 */
import { offerWayBack } from '@/common/links/offerWayBack'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { isUnread, markRead } from './messages'

const NOT_FOUND = '没有找到相关的消息详情哦！'
const dialogs = {
  missing: { message: NOT_FOUND, confirmText: '知道了' },
  failed: { title: '错误信息', message: '加载消息详情出现异常，请重新访问！' },
}

async function findMessage(rId: string) {
  // An empty id is refused here, before a request is made.
  if (!rId) throw new NotFoundError(NOT_FOUND)
  const fields = { memberId: localStore.getMemberID(), rId }
  const { object } = await request.LumoRequest('MEMBERTK/msg/v1/findMsgById', fields, { login: true })
  if (!object) throw new NotFoundError(NOT_FOUND)
  return object
}

/** One message, which is marked as read once it is shown. */
export function useMessage(rId = '') {
  const { isOnTop } = usePagePresence()
  const message = useLoading(() => findMessage(rId), { onLoaded: (found) => isUnread(found) && markRead(rId) })

  async function loadOnce() {
    if (message.status.value === 'ready') return
    await message.load()
    // The status is read again because `load` has changed it. If another page has come on top
    // meanwhile, the dialog is withheld, as it would cover that page.
    const status = message.status.value
    if ((status !== 'missing' && status !== 'failed') || !isOnTop()) return
    await offerWayBack(dialogs[status])
  }

  return { message, loadOnce }
}
