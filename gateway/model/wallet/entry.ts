import type { Decimal } from 'decimal.js'

/** What a member can pay with: the card balance, shopping gold and 福豆 in yuan, and points. */
export type Account = 'balance' | 'gold' | 'beans' | 'points'

export interface Entry {
  account: Account
  /** Below 0 when it was spent. */
  value: Decimal
  before: Decimal
  after: Decimal
  /** The description that the member sees. */
  remark: string
  /** Milliseconds. */
  at: number
  orderNo?: string
  /** A gift of 福豆 that was taken back. */
  hasExpired?: boolean
}
