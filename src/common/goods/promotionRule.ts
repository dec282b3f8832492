import { Decimal } from 'decimal.js'
import type { ActivityType } from './detailRecords'

/** One tier of a promotion: "满2件8折" or "满299减40". */
export const ruleText = (kind: ActivityType, { accrule, discount }: Record<'accrule' | 'discount', number | string>) =>
  kind === 'DISCOUNT' ? `满${accrule}件${new Decimal(discount).times(10)}折` : `满${accrule}减${discount}`
