import { ref } from 'vue'
import { lacksWeCom } from '@/common/member/LogonWithoutPassword'
import { ignoreFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { onShow, usePageTimer } from '@/host'

/** Whether the member, who follows no guide yet, may be offered a coupon for adding the shop in enterprise WeChat. */
export function useWelfareOffer() {
  const { after } = usePageTimer()
  const isOffered = ref(false)

  async function check() {
    try {
      isOffered.value = localStore.isMemberWithoutGuide() && (await lacksWeCom())
    } catch (error) {
      isOffered.value = false
      ignoreFailure(error)
    }
  }

  onShow(() => void after(3000, () => void check()))
  return isOffered
}

/** The picture of the follow prompt, chosen by the product's category. */
export function followPicture(categoryPath = '') {
  const number = categoryPath.includes('美妆个护5') ? 1 : categoryPath.includes('家居生活5') ? 3 : 2
  return `${localStore.getDomainNameAddress()}uniappImage/order/paySuccessPages${number}.png`
}

/**
 * Props of `follow-strip` at the checkout and on older pages: a shorter text, and a picture for beauty products beside
 * the general one.
 */
export const olderFollowStrip = (categoryPath?: string | null) => ({
  invitation: '添加禾岚栖町福利官',
  categoryPath: categoryPath?.includes('美妆个护5') ? categoryPath : '',
})
