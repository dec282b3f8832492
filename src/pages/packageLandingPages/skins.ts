import { writeQuery } from '@/host'
import bannerOne from '@/static/landing/banner-one.webp'
import bannerTwo from '@/static/landing/banner-two.webp'

const CASH_PAGE = '/pages/regularActivity/subscriptionAward'

export interface Skin {
  pageType: string
  /** A rule may bring its own colour and banner. */
  color: string
  banner: string
  headings: { welfare: string; offers: string; viewed: string }
  /** The address at which the cash red packet is claimed; empty where the rule has none. */
  cashPage: (ruleId: string) => string
}

export const skins = {
  one: {
    pageType: 'VIP会员专属福利One',
    color: '#7D2028',
    banner: bannerOne,
    headings: { welfare: '多重福利 免费领取', offers: '专享福利 爆款推荐', viewed: '会员专享 精选推荐' },
    cashPage: (cirId) => cirId && `${CASH_PAGE}?${writeQuery({ source: 'customPushMsg', cirId })}`,
  },
  two: {
    pageType: 'VIP会员专属福利Two',
    color: '#EFEFEF',
    banner: bannerTwo,
    headings: { welfare: '多重福利 免费领取.', offers: '专享福利 爆款推荐.', viewed: '会员专享 精选推荐.' },
    cashPage: () => `${CASH_PAGE}?source=vip`,
  },
} satisfies Record<string, Skin>

export type SkinName = keyof typeof skins
