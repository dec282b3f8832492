/*
 * Reads the movements of the balance in pages of 20. `usePagedList` gets `loadPage`, which turns
 * each movement into a row with its time, direction and a mark for zero.
 */
import { usePagedList } from '@/common/page/pagedList'
import { readEach } from '@/common/server/readEach'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { TimeTransformation } from '@/common/values/dates'
import type { BalanceMovement } from './calls'

const PAGE_SIZE = 20

/**
 * The balances are compared as numbers, because as text "10.00" would come before "9.00". Equal
 * balances do not count as a top-up.
 */
const rowOf = (movement: BalanceMovement) => ({
  ...movement,
  time: TimeTransformation(movement.eventTime),
  isTopUp: Number(movement.valueAfter) > Number(movement.valueBefore),
  /** Not drawn, but kept: a page of such rows must not end the list. */
  isZero: Number(movement.value) === 0,
})

async function loadPage(currentPage: number, pageSize: number) {
  const { historyList, totalCount } = await request.LumoRequest(
    'SNSTC/sns/balance/v1/findBalanceHistory',
    { openId: localStore.getPayOpenid() || undefined, memberId: localStore.getMemberID(), pageSize, currentPage },
    { login: true },
  )
  return { rows: readEach(historyList, rowOf), total: totalCount }
}

/** The movements of the balance, newest first. */
export const useBalanceHistory = () => usePagedList({ loadPage, pageSize: PAGE_SIZE })
