import { ensureClaimed } from '@/common/coupons/claimCoupon'
import { schemeHandler } from '@/common/links/schemeHandler'
import { requireLogin } from '@/common/member/loginRequest'
import { ensureDone } from '@/common/server/ensureDone'
import { request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { typedText, type Entry } from './entries'

const GIFTS = 'RODUvo/yx/index.php/api/BestowCashBack/'
const FIXED_BATCH = '45621675'

/** Resolves to true once it is granted, and to false for a guest who was sent to log in. A refusal rejects. */
export type Claim = (entry: Entry) => Promise<boolean>

/** A guest's claim is sent too: the server's refusal asks for the login. */
export const claimCoupon: Claim = async ({ configured }) => {
  await ensureClaimed([typedText(configured.coupon_text)])
  return true
}

export const claimFixedCoupon: Claim = async () => {
  if (!requireLogin()) return false
  await ensureClaimed([FIXED_BATCH])
  return true
}

export const claimBeans: Claim = async ({ configured }) => {
  if (!requireLogin()) return false
  const gift = { openId: localStore.getPayOpenid(), type: typedText(configured.fudou_type) }

  async function isGiven(path: 'index' | 'exchange') {
    const { object } = await request.LumoRequest_activity_php(`${GIFTS}${path}`, gift, { login: true })
    return !!Number(object?.data?.isCompleted)
  }
  const isGranted = (await ensureDone(isGiven('exchange'), () => isGiven('index'))) ?? true
  if (!isGranted) throw new RequestError('领取失败')
  return true
}

export function openAsMember(url: string) {
  if (requireLogin()) schemeHandler.openUrl(url)
}
