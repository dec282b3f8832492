import { schemeHandler } from '@/common/links/schemeHandler'
import { onLateSave } from '@/common/page/lateSave'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { toastFailure } from '@/common/server/request'
import { util } from '@/common/util'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { findBalance, findECardBalance, findWalletPoints } from './balances'

async function findExchangeableScore() {
  const { score, rate } = await findWalletPoints()
  return rate > 0 ? String(score) : ''
}

/** The three figures of the wallet. Each loads by itself; only the balance has a failure state of its own. */
export function useBalanceHome() {
  const { isOnTop } = usePagePresence()
  const canUsePoints = util.canUsePoints()
  const balance = useLoading(findBalance)
  const eCard = useLoading(() => findECardBalance().catch(toastFailure))
  const points = useLoading(() => findExchangeableScore().catch(toastFailure))

  /** The old figures go at once: the member may be coming back from a top-up. */
  const load = () => Promise.all([canUsePoints && points.loadAnew(), balance.loadAnew(), eCard.loadAnew()])
  onLateSave(load)

  const openTutorial = oneAttempt(async () => {
    const question = { title: '购物车充值使用教程', confirmText: '视频教程', cancelText: '图片教程' }
    const wantsVideo = await showPrompt.confirm(question)
    if (isOnTop()) schemeHandler.gotoPage(wantsVideo ? '/pages/video/videoDisplay' : '/pages/video/showImage')
  })

  return { balance, eCardBalance: eCard.data, score: points.data, canUsePoints, load, openTutorial }
}
