/*
 * Requests the recent buyers each time the page is shown, adds one to the barrage at once and
 * another at every interval, and stops and empties it when the page is hidden.
 */
import { ignoreFailure, request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { newestOnly } from '@/common/waiting/newestOnly'
import type { Buyer } from '@/components/campaigns/textBarrage/barrage'
import { onHide, onShow, usePageTimer } from '@/host'

const INTERVAL = 5000

interface Barrage {
  add: (record: { item: Buyer }) => void
  clearAll: () => void
}

/** Feeds the barrage with one recent buyer after another while the page is shown. */
export function useRecentBuyers(barrage: () => Barrage | null) {
  const { every } = usePageTimer()
  const startRequest = newestOnly()
  // Kept outside `start`, so a return to the page goes on with the next buyer.
  let last = -1
  let stop = () => {}

  function addNext(buyers: Buyer[]) {
    // With three buyers the positions run 0, 1, 2, 0. A shorter new list also restarts at 0.
    last = last + 1 < buyers.length ? last + 1 : 0
    barrage()?.add({ item: buyers[last]! })
  }

  async function start() {
    const isCurrent = startRequest()
    const { object } = await request.LumoRequest('ORDERTK/order/v1/getCreateOrderList', { pageSize: 100 })
    const buyers = listOf(object)
    // If the page was hidden meanwhile, starting the timer here would let it run unseen.
    if (!isCurrent() || !buyers.length) return
    addNext(buyers)
    stop = every(INTERVAL, () => addNext(buyers))
  }

  onShow(() => void start().catch(ignoreFailure))
  onHide(() => {
    // Drops a reply that is still on its way.
    startRequest()
    stop()
    barrage()?.clearAll()
  })
}
