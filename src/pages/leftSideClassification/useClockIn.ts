/*
 * Loads the check-in state through useLoading, which reports the errors thrown here as the problem
 * to show.
 */
import { useLoading } from '@/common/page/loading'
import { request, RequestError } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'

/** Whether the member has checked in today, and what checking in would give. */
export const useClockIn = () =>
  useLoading(async () => {
    if (!isLogin()) throw new RequestError('请登录', undefined, 'no session')
    const openId = localStore.getPayOpenid()
    const { object } = await request.LumoRequest_activity_php('RODUvo/yx/index.php/api/Clockin/index', { openId })
    if (!object?.data) throw new RequestError('获取数据失败')
    // The flag may come as text: '0' becomes 0, so not done, while '1' counts as done.
    return { isDone: Number(object.data.isClokin) !== 0, amount: object.data.amount }
  })
