/*
 * Loads one code by the customer's number and adds a redeemed flag and the time left. An empty
 * number or a reply without a code ends in NotFoundError; a refusal goes through leaveIfRefused.
 */
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { isRedeemed, leaveIfRefused } from './staffCodes'

/** The code of the member with this number. */
export function useCodeDetail(phone: string) {
  const { isOnTop } = usePagePresence()

  return useLoading(async () => {
    if (!phone) throw new NotFoundError('兑换码不存在')
    const { data } = await request
      .LumoRequest_LUMOGAPI_php('LUMOGAPI/api/MemberActivitie/index', { phone }, { login: true })
      .catch((error) => leaveIfRefused(error, isOnTop))
    if (!data?.redeemCode) throw new NotFoundError('兑换码不存在')
    // endTimeStr may be text: "90" becomes 90000.
    return { ...data, isRedeemed: isRedeemed(data), millisecondsLeft: Number(data.endTimeStr) * 1000 }
  })
}
