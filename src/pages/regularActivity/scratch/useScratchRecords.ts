import type { Luckdraw3Record } from '@/common/campaigns/calls'
import { findRecords } from '@/common/campaigns/luckdraw'
import { useLoading } from '@/common/page/loading'
import { prizeKinds } from './prize'

const toRow = ({ updated_at, red_fee, product_type, send_at }: Luckdraw3Record) => ({
  time: updated_at,
  amount: red_fee,
  kind: prizeKinds[product_type ?? '']?.name,
  isSent: !!send_at,
})

type Row = ReturnType<typeof toRow>

/** The member's winnings. Draws without an amount are left out, and a reply without a list changes nothing. */
export function useScratchRecords(luckdrawId: string) {
  async function findRows(): Promise<Row[]> {
    const records = await findRecords(luckdrawId)
    return records?.filter(({ red_fee }) => red_fee).map(toRow) ?? winnings.data.value ?? []
  }

  const winnings = useLoading(findRows, { keepsContent: true })
  return winnings
}
