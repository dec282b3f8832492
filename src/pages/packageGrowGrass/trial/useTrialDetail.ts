/*
 * Loads one trial and then the reviews for its item code. The trial's load starts the reviews'
 * load through `onLoaded`, because the code they are filtered by comes with the trial. Page shows
 * and late saves go through `reload`, whose promise `currentTrial` awaits, so that a tap on the
 * button acts on fresh data.
 */
import { useBackSoon } from '@/common/page/backSoon'
import { onLateSave } from '@/common/page/lateSave'
import { useLoading } from '@/common/page/loading'
import { currentMemberId, NotFoundError } from '@/common/page/loadState'
import { refusedWith } from '@/common/server/request'
import { onShow, type Query } from '@/host'
import { communityPicture, findPosts, REVIEW_TAB } from '../post/posts'
import { toReview } from '../post/reviews'
import { getState } from './trial'
import { findTrialInfo, useServerTime } from './trialItems'

const ITEM_GONE = -1

/** A trial item and its first reviews. Both load at each show: a login or an application changes them. */
export function useTrialDetail({ itemId, serverTime: givenTime }: Query) {
  const serverTime = useServerTime(givenTime)
  const backSoon = useBackSoon()

  // A refusal with `ITEM_GONE` becomes a `NotFoundError` and sends the shopper back. Other errors
  // pass through unchanged.
  async function findRecord(id: string) {
    try {
      return await findTrialInfo(id, currentMemberId())
    } catch (error) {
      if (!refusedWith(error, ITEM_GONE)) throw error
      backSoon()
      throw new NotFoundError(error.message)
    }
  }

  async function findTrial() {
    if (!itemId) throw new NotFoundError('缺少必要参数')
    // The server's time is needed first, as `getState` judges the record against it.
    const now = await serverTime.find()
    const record = await findRecord(itemId)
    if (!record) throw new NotFoundError('试用商品不存在')
    return getState({ ...record, singleImage: communityPicture(record.singleImage) }, now)
  }

  async function findReviews() {
    const trialItemCode = trial.data.value?.trialItemCode
    // Without the code the server would list the reviews of all items.
    if (!trialItemCode) return []
    const { posts } = await findPosts({ tabType: REVIEW_TAB, currentPage: 1, pageSize: 20, trialItemCode })
    return posts.map(toReview)
  }

  // `findReviews` refers to `trial`, which is declared below. This works because it runs after the
  // trial has loaded.
  const reviews = useLoading(findReviews, { keepsContent: true })
  const trial = useLoading(findTrial, { keepsContent: true, onLoaded: (): void => void reviews.load() })
  let loading: Promise<void> | undefined
  const reload = () => (loading = trial.load())
  onShow(reload)
  onLateSave(reload)

  /** The trial once a running reload has ended. */
  async function currentTrial() {
    // Before the first reload `loading` is undefined, and the result is whatever the trial holds,
    // possibly undefined.
    await loading
    return trial.data.value
  }

  return { trial, reviews, serverTime, currentTrial }
}
