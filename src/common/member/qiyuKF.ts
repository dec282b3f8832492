import { schemeHandler } from '@/common/links/schemeHandler'
import { localStore } from '@/common/storage/localStore'
import { loginRequest, requireLogin } from './loginRequest'

/** The member's priority in customer service: 2 from 2000 yuan paid, 1 for any order, 0 for none. */
export function customerLevel({ orderPayableFee }: { orderPayableFee?: number | null }) {
  const paid = Number(orderPayableFee)
  return paid >= 2000 ? 2 : paid > 0 ? 1 : 0
}

/** Opens the chat with customer service; guests log in first. */
function openKF() {
  if (requireLogin()) schemeHandler.gotoPage('/pages/webView/serviceWebView?isLogin=1')
}

export const qiyuKF = {
  openKF,
  pushConfig(config: { level?: number }) {
    if (loginRequest.isLogin()) config.level = customerLevel(localStore.getLumo_orvell_userInfo() || {})
  },
}
