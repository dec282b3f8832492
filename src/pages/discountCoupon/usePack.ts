import { computed, ref } from 'vue'
import { findPageAndPhase } from '@/common/campaigns/activityPage'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import type { Query } from '@/host'
import type { PackFields } from './calls'
import type { CouponPackPage } from './packPage'
import { openVenue } from './venue'

export const NO_COUPONS_TEXT = '未找到优惠券！'

/** What both pack pages share: the configured page, its two looks, and the claim of a pack without a list. */
export function usePack({ pageId = '', cache }: Query, checkAccess?: () => Promise<void>) {
  const isClaimed = ref(false)
  /** The last failure, shown below the claim button. */
  const tip = ref('')

  const fields = (): PackFields => ({
    alias: `coupon${pageId}`,
    openId: localStore.getPayOpenid(),
    mobileNumber: localStore.getMobileNumber(),
  })

  async function find() {
    if (!pageId) throw new NotFoundError('缺少必要参数')
    await checkAccess?.()
    const found = await findPageAndPhase<CouponPackPage>({ ...fields(), cache: cache === '1' ? '1' : undefined })
    if (!found) throw new NotFoundError(NO_COUPONS_TEXT)
    return found
  }

  const loading = useLoading(find, { keepsContent: true })
  const page = computed(() => loading.data.value?.page)

  const claimWhole = oneAttempt(async () => {
    tip.value = ''
    try {
      const { message } = await request.LumoRequest_add_php('RODUvo/yx/api/page/takeCoupon', fields(), { login: true })
      showPrompt.LUMOshowToast(message || '领取成功')
      isClaimed.value = true
    } catch (error) {
      // The page doesn't name the pack's coupon, so it cannot look for it.
      tip.value = failedWith(error, 'no answer') ? '暂未确认领取结果，请先查看我的优惠券' : failureText(error)
    }
  })

  const backToVenue = () => openVenue(page.value?.back_url)

  return { pageId, loading, page, isClaimed, tip, fields, claimWhole, backToVenue }
}

export type Pack = ReturnType<typeof usePack>
