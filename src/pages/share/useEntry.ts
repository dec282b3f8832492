import { ref } from 'vue'
import { inPlace } from '@/common/links/pageAddresses'
import { openHome, schemeHandler } from '@/common/links/schemeHandler'
import { logInAfterToast } from '@/common/member/loginAfterToast'
import { loginRequest } from '@/common/member/loginRequest'
import { localStore } from '@/common/storage/localStore'
import { updateTag } from '@/common/tracking/updateTag'
import { host, onLoad, onShow, usePage } from '@/host'

/** What an entry page does before it redirects. Without a task it waits for a tap. */
export type Task = 'chooseTarget' | 'credit'

const COUPONS = '/pages/discountCoupon/getCouponNewDouble11?pageId=22976&ctype=moreC'
const NEWCOMERS = '/pages/newZone/newZonePage'

export function useEntry(task?: Task) {
  const page = usePage()
  const isLoggedOut = ref(false)

  let wasAsked = false

  /** Members with orders go on to the coupons, new members to the new-customer zone. */
  function chooseTarget() {
    isLoggedOut.value = false
    if (loginRequest.isLogin()) schemeHandler.gotoPage(inPlace(localStore.get_orderCount() > 0 ? COUPONS : NEWCOMERS))
    else if (wasAsked) isLoggedOut.value = true
    else {
      wasAsked = true
      logInAfterToast()
    }
  }

  async function credit(tag: string | undefined) {
    // Credits the stored sharer; the link's tag only signals that there is one.
    if (tag) await updateTag.updateLoginGuide()
    if (host.pages.at(-1) === page) openHome()
  }

  if (task === 'chooseTarget') onShow(chooseTarget)
  if (task === 'credit') onLoad(({ tag }) => credit(tag))

  return { isLoggedOut }
}
