import { CART_TAB } from '@/common/base/cartTab'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { getCurPageInfo, getCurPageS } from '@/common/server/pageTrail'
import { ignoreFailure, request, toastFailure } from '@/common/server/request'
import { currentSession, refuseLate } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'

/** Shows the number of cart lines on the cart tab. */
export async function refreshCartBadge() {
  const session = currentSession()
  const memberId = localStore.getMemberID() || undefined
  const { object: count } = await request.LumoRequest('ORDERTK/cart/v1/countNumber', { memberId }, { login: true })
  refuseLate(session)
  if (count > 0) host.setTabBadge(CART_TAB, String(count))
  else host.removeTabBadge(CART_TAB)
  return count
}

/** Which page sold a goods: cart lines and orders carry it. */
export function attribution(singleCode: string) {
  const { ptype, pid } = getCurPageInfo()
  return {
    thirdPartyInfo: JSON.stringify({ singleCode, thirdPartyFlow: ptype, thirdPartyObjectId: pid }),
    paths: getCurPageS(),
  }
}

interface AddOptions {
  qty?: number
  loading?: boolean
  /** What a success says, from the reply's code and message. */
  successText?: (reply: { returnCode: number | string; message?: string }) => string
  /** Said to a guest, who is then taken to the login page; else the guest reads "请登录" and stays. */
  guestText?: string
  /** Which page sold it, where that isn't the top page. */
  soldBy?: ReturnType<typeof attribution>
}

/** Puts a goods into the cart and tells the shopper how it went; resolves to whether it lies there. */
export async function addToCart(singleCode: string, options: AddOptions = {}) {
  const { qty = 1, loading = false, successText = () => '添加购物车成功！', guestText } = options
  if (guestText && !loginRequest.isLogin()) {
    showPrompt.LUMOshowToast(guestText)
    const page = host.pages.at(-1)
    setTimeout(() => {
      if (host.pages.at(-1) === page) loginRequest.navigateToLogin()
    }, 2000)
    return false
  }
  try {
    const fields = { singleCode, figureUpFlag: true, qty, ...(options.soldBy ?? attribution(singleCode)) }
    const reply = await request.LumoRequest('ORDERTK/cart/v1/saveOrUpdateCart', fields, {
      login: true,
      loading,
      onlyCodeZero: true,
    })
    showPrompt.LUMOshowToast(successText(reply))
  } catch (error) {
    toastFailure(error, '添加失败')
    return false
  }
  // The goods lies in the cart, whatever becomes of its number.
  refreshCartBadge().catch(ignoreFailure)
  return true
}
