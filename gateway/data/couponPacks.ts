import type { ActivityDays } from '../model/content/activityPages'

export interface PackPlan {
  title: string
  days: ActivityDays
  /** "single" has one batch and no list; "all" also lets the member claim the whole list at once. */
  kind: 'single' | 'each' | 'all'
  batches: string[]
}

const RUNNING: ActivityDays = [-3, 30]

/** By alias. */
export const packs: Record<string, PackPlan> = {
  coupon22976: { title: '老友专享券包', days: [-30], kind: 'all', batches: ['30060001', '30060002', '20220007'] },
  // Only for members who have ordered before.
  coupon23015: { title: '回购有礼', days: RUNNING, kind: 'each', batches: ['30060003', '30060004'] },
  coupon2903: { title: '关注有礼', days: [-30], kind: 'single', batches: ['30060011'] },
  coupon3001: { title: '会员专享礼', days: RUNNING, kind: 'single', batches: ['30060012'] },
  coupon3002: { title: '下周券包', days: [4, 10], kind: 'all', batches: ['30010013'] },
  coupon3003: { title: '上月券包', days: [-40, -10], kind: 'all', batches: ['30010011', '30010012'] },
  // The second batch is for newcomers and the third is not open yet, so a claim is partly refused.
  coupon3004: { title: '周末券包', days: RUNNING, kind: 'all', batches: ['30060005', '48262181', '30010013'] },
  coupon22spring: { title: '禾岚券专场', days: RUNNING, kind: 'each', batches: ['20220005', '20220008', '20220003'] },
}

/** The pack that is offered to each member for a limited time. */
export const limitedOffer = { batches: ['30070001', '30070002', '30070003', '30070004'], hours: 26 }

/** Codes that are credited to the balance, with their amount in yuan. */
export const giftVouchers: Record<string, { amount: string; isExpired?: boolean }> = {
  LIPIN00001: { amount: '50' },
  LIPIN00002: { amount: '88.8' },
  LIPIN00003: { amount: '100', isExpired: true },
}
