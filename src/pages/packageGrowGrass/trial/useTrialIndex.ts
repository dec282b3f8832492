/*
 * Shows the first items of an activity and opens the pages that belong to it. Items load once with
 * the page, and reviews follow when at least one item has arrived. An activity that has closed
 * ends in a dialog and a way back instead of a list. The server time known so far travels along to
 * the pages opened from here.
 */
import { schemeHandler } from '@/common/links/schemeHandler'
import { useBackSoon } from '@/common/page/backSoon'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { showPrompt } from '@/common/prompts/showPrompt'
import { refusedWith } from '@/common/server/request'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { onLoad, onShow } from '@/host'
import { settings } from '@settings'
import { openGrassPage } from '../openPage'
import { useReviewList } from '../post/reviews'
import type { Trial } from './trial'
import { findTrials, useServerTime } from './trialItems'

const ACTIVITY_CLOSED = -201123
const SHOWN_ITEMS = 3

/** An activity's first items and, if it has any, the community's reviews. */
export function useTrialIndex(pageId = '79527634') {
  const serverTime = useServerTime()
  const reviews = useReviewList()
  const backSoon = useBackSoon(500)
  const { isOnTop } = usePagePresence()

  async function reportClosed(message: string) {
    // A shopper who has moved on to another page is spared the dialog and the step back.
    if (!isOnTop()) return
    await showPrompt.confirm({ title: '通知', message, cancelText: '' })
    backSoon()
  }

  async function findFirstItems() {
    try {
      return (await findTrials(pageId, 1, SHOWN_ITEMS, await serverTime.find())).rows
    } catch (error) {
      if (!refusedWith(error, ACTIVITY_CLOSED)) throw error
      // Not awaited, so the load fails at once and does not hang until the dialog is answered.
      void reportClosed(error.message)
      throw new NotFoundError(error.message)
    }
  }

  /** Loads again only for another member, whose likes differ. */
  const loadReviews = () => void (trials.data.value?.length && reviews.loadOnce())
  // `loadReviews` reads `trials` before this line in the text, but runs after it.
  const trials = useLoading(findFirstItems, { onLoaded: loadReviews })
  onLoad(trials.load)
  // A show before the items have arrived does nothing, and `onLoaded` then starts the reviews.
  onShow(loadReviews)

  return {
    trials,
    reviews,
    openGuide: () =>
      schemeHandler.openActivityPage(`${settings.staticHost}o/2021orv/trial_guidelines/index.html?isActivity=1`),
    openMyTrials: () => openGrassPage('myTrial', { isLogin: 1, serverTime: serverTime.known() }),
    openList: () => openGrassPage('trialList', { serverTime: serverTime.known(), pageId }),
    // `useTrialDetail` takes both values from its query under these names.
    openTrial: ({ id }: Trial) => openGrassPage('trialDetails', { itemId: id, serverTime: serverTime.known() }),
  }
}
