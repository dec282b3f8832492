import { schemeHandler } from '@/common/links/schemeHandler'
import { host, onHide } from '@/host'

const WALLET_PAGE = 'pages/personalCenter/balanceIndex'

export const openBalance = () => schemeHandler.gotoPage(`/${WALLET_PAGE}?isLogin=1`)

/** The returned function tells whether the page was last hidden by the wallet, where balance and points can change. */
export function useWalletVisit() {
  let wasInWallet = false
  onHide(() => void (wasInWallet = host.pages.at(-1)?.route === WALLET_PAGE))
  return () => wasInWallet
}
