import { expect, it, vi } from 'vitest'
import { host } from '@/host'
import { reportedEvents } from '@gateway/testing'
import { openClient } from '@tests/client'

it('reports the page that was opened and credits who shared it', async () => {
  const shop = await openClient('/pages/unsubscribe?tag=TAG0001')
  await vi.waitFor(() => {
    const { pageDataUUID } = host.pages[0]!.context
    expect(pageDataUUID).toHaveLength(32)
    const events = reportedEvents(shop)
    const opened = { actionName: 'loadPageInfo', CurPageName: '退订', CurPageValue: '退订', CurPageUUID: pageDataUUID }
    expect(events).toContainEqual(expect.objectContaining(opened))
    expect(shop.calls('MEMBERTK/member/v1/updateLoginGuide')).toMatchObject([{ guideNo: 'TAG0001' }])
  })
})
