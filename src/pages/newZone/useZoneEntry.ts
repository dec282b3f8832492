import { endZoneInvitation } from '@/common/campaigns/newCustomer'
import { schemeHandler } from '@/common/links/schemeHandler'
import { usePageEntry } from '@/common/page/pageEntry'
import { localStore } from '@/common/storage/localStore'
import { systemInfo } from '@/common/tracking/systemInfo'
import { onLoad, usePage, writeQuery } from '@/host'

/** Reports the visit with the order count, and reopens the page under a distributor's own tag so that its link credits them. */
export function useZoneEntry() {
  const { route } = usePage()
  const orderCount = localStore.get_orderCount()

  usePageEntry({ type: '新人专区', value: String(orderCount), report: false })
  onLoad((query) => {
    endZoneInvitation()
    void systemInfo.getRouting('', orderCount)
    // Passed explicitly: `gotoPage` would leave out a short tag, and the page would reopen for ever.
    const tag = localStore.getLumo_my_tag()
    if (tag && tag !== query.tag) schemeHandler.gotoPage(`/${route}?${writeQuery({ jump: 'redirectTo', tag })}`)
  })
}
