export interface BeanEntry {
  /** "2026-05-06 12:00:00". */
  createdAt: string
  /** 1 spent, 2 granted, 3 and 4 given back, 5 and 6 taken back. */
  type: number | string
  /** In 福豆, without a sign. */
  value: number | string
}

declare module '@/common/calls' {
  interface Calls {
    /** The 福豆 that orders will earn once they are shipped. */
    'ORDERTK/cashback/v1/getCashbackfeegive': { fields: { memberId: string }; reply: Reply<number | null> }
    /** The last three months, newest first. */
    'ORDERTK/cashback/v1/detail': {
      fields: { balanceId: string | number; pageNo: number; pageSize: number }
      reply: Reply<{ totalCount: number; result: BeanEntry[] | null } | null>
    }
  }
}
