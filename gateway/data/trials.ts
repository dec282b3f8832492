/**
 * Sample data for product trials: activity ids, the plans of the items, one member's earlier
 * applications and texts for reviews. Plans and applications store days relative to now instead of
 * dates, so the mix of upcoming, running and ended items stays the same whenever the data is read.
 * An application points to its plan by `itemId`, and its `daysAgo` falls within that plan's days:
 * 9007 was made 21 days ago, and item 808 ran from 24 to 18 days ago. Keep both in step when
 * changing either.
 */
export const TRIAL_ACTIVITY = '79527634'
/** An activity whose items are still being prepared. */
export const EMPTY_TRIAL_ACTIVITY = '79527635'

/**
 * The ids that key these plans look like integers, so JavaScript lists them in ascending order,
 * wherever an entry is written.
 */
export interface TrialPlan {
  /** The kind of product, as in `postTopics`. */
  kind: string
  /** Start and end, in days from now. */
  days: [start: number, end: number]
  /**
   * The upper limit for `winners`; the plans that have ended reach it exactly.
   */
  places: number
  /**
   * Zero for the plans that start in the future, 803 and 807.
   */
  applicants: number
  /**
   * Absent doesn't mean that the item hasn't started: 805 is running with 218 applicants and has
   * none.
   */
  winners?: number
  /**
   * A decimal as text, left out where no price is set.
   */
  price?: string
  isCollected?: boolean
}

/** By id, in the order of the list. */
export const trialPlans: Record<string, TrialPlan> = {
  801: { kind: 'serum', days: [-4, 6.3], places: 30, applicants: 1286, winners: 13 },
  802: { kind: 'coffee', days: [-2, 3.2], places: 20, applicants: 472, winners: 4, price: '0.01', isCollected: true },
  803: { kind: 'perfume', days: [2.5, 9], places: 10, applicants: 0 },
  804: { kind: 'cream', days: [-3, 4], places: 15, applicants: 903, winners: 10 },
  805: { kind: 'lipstick', days: [-1, 12], places: 25, applicants: 218, price: '0.01' },
  806: { kind: 'hand-cream', days: [-6, 0.3], places: 50, applicants: 2047, winners: 18 },
  807: { kind: 'mask', days: [0.4, 7], places: 40, applicants: 0 },
  808: { kind: 'cleanser', days: [-24, -18], places: 20, applicants: 1530, winners: 20 },
  809: { kind: 'body-lotion', days: [-26, -21], places: 10, applicants: 688, winners: 10, price: '0.01' },
  810: { kind: 'toner', days: [-30, -23], places: 15, applicants: 941, winners: 15 },
  811: { kind: 'eye-cream', days: [-33, -26], places: 8, applicants: 1122, winners: 8 },
  812: { kind: 'cologne', days: [-40, -33], places: 5, applicants: 1764, winners: 5 },
  813: { kind: 'essential-oil', days: [-48, -42], places: 12, applicants: 395, winners: 12 },
  814: { kind: 'chocolate', days: [-60, -53], places: 30, applicants: 860, winners: 30, price: '0.01' },
}

/**
 * The sample applications cover all seven states. Only 'accepted' occurs twice, so removing any
 * other entry loses a state from the demo.
 */
export type ApplicationState =
  'waiting' | 'refused' | 'accepted' | 'reviewWaiting' | 'reviewRefused' | 'published' | 'unpublished'

/** The demo member's applications, newest first. */
export const pastApplications: { id: string; itemId: string; daysAgo: number; state: ApplicationState }[] = [
  { id: '9008', itemId: '804', daysAgo: 1, state: 'waiting' },
  { id: '9007', itemId: '808', daysAgo: 21, state: 'accepted' },
  { id: '9006', itemId: '809', daysAgo: 23, state: 'accepted' },
  { id: '9005', itemId: '810', daysAgo: 25, state: 'reviewRefused' },
  { id: '9004', itemId: '811', daysAgo: 28, state: 'reviewWaiting' },
  { id: '9003', itemId: '812', daysAgo: 36, state: 'refused' },
  { id: '9002', itemId: '813', daysAgo: 44, state: 'published' },
  { id: '9001', itemId: '814', daysAgo: 55, state: 'unpublished' },
]

/**
 * Names no product, so it suits a refused review of any item.
 */
export const REVIEW_REFUSAL = '内容过于简单，请补充实际使用感受和清晰的实拍图片后重新提交。'

/** Titles and texts of the reviews that winners write. */
export const reviewTexts: [title: string, text: string][] = [
  ['中奖啦，第一时间来开箱', '包装很严实，到手就是正装。先记录一下开箱，用一阵子再来补充感受。'],
  ['试用一周的真实感受', '每天都在用，比预想的更合心意，已经放进回购清单了。'],
  ['没想到0元试用这么用心', '申请的时候没抱希望，收到之后全家都说不错，推荐给还在犹豫的朋友。'],
]
