/*
 * Loads a member's 福豆 balances, the pending and expiring amounts, and the paged list of entries.
 * The three figures load side by side, but the entries wait for the account, whose id their call
 * needs. `loadOnce` skips the work while the same member stays logged in, and `load` repeats it
 * regardless.
 */
import { Decimal } from 'decimal.js'
import { useLoading } from '@/common/page/loading'
import { currentMemberId } from '@/common/page/loadState'
import { usePagedList } from '@/common/page/pagedList'
import { request, RequestError, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { findBeanAccount } from '@/common/wallet/beanAccount'
import { findExpiringBeans } from '@/common/wallet/expiringBeans'

/** Two decimals; nothing is "0", and a debt "0.00". */
const beansText = (amount: Decimal.Value) => (Number(amount) ? Decimal.max(amount, 0).toFixed(2) : '0')

/**
 * The account's balances come in hundredths: 1234 becomes "12.34", a missing value "0", and -50
 * "0.00".
 */
const fromHundredths = (hundredths: number) => beansText(new Decimal(hundredths || 0).div(100))

async function findAccount() {
  const account = await findBeanAccount(localStore.getMemberID())
  // Throwing makes a missing account a failed load, instead of showing balances of zero.
  if (!account) throw new RequestError('福豆账户加载失败')
  return {
    id: account.id,
    usable: fromHundredths(account.balanceValue),
    expired: fromHundredths(account.expiryBalanceValue),
    total: fromHundredths(account.totalBalanceValue),
  }
}

/**
 * Unlike the account's balances, this amount is not divided by 100. A null reply gives "0".
 */
async function findPending() {
  const fields = { memberId: localStore.getMemberID() }
  const { object } = await request.LumoRequest('ORDERTK/cashback/v1/getCashbackfeegive', fields, { login: true })
  return beansText(object ?? 0)
}

/** The sum of the first 50 credits that expire soon; undefined when there is none. */
async function findExpiring() {
  // The leading 0 is needed because `Decimal.sum` fails without arguments, which an empty list
  // would cause. Entries without a value count as 0, so 1.5 and null give "1.50".
  const sum = Decimal.sum(0, ...(await findExpiringBeans()).map(({ value }) => value || 0))
  return sum.gt(0) ? sum.toFixed(2) : undefined
}

export function useBeans() {
  const entries = usePagedList({
    pageSize: 20,
    async loadPage(pageNo, pageSize) {
      // The assertion holds because the first page is requested only from the account's
      // `onLoaded`. Calling `loadFirst` earlier would fail here.
      const fields = { balanceId: account.data.value!.id, pageNo, pageSize }
      const { object } = await request.LumoRequest('ORDERTK/cashback/v1/detail', fields)
      return { rows: listOf(object?.result), total: object?.totalCount }
    },
  })
  const account = useLoading(findAccount, { onLoaded: (): void => void entries.loadFirst() })
  const pending = useLoading(findPending)
  const expiring = useLoading(() => findExpiring().catch(toastFailure))
  let loadedFor = ''

  function load() {
    // Set before the calls start, so a second `loadOnce` during loading does nothing. It also
    // stays set after a failure, so only `load` tries again for the same member.
    loadedFor = currentMemberId()
    return Promise.all([account.load(), pending.load(), expiring.load()])
  }

  const loadOnce = () => loadedFor === currentMemberId() || load()

  return { account: { ...account, load }, pending: pending.data, expiring: expiring.data, entries, loadOnce }
}
