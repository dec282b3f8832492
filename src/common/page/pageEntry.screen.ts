import { expect, it, vi } from 'vitest'
import { loadMember } from '@/common/member/loginRequest'
import { sessionRefused, storeTokens } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { findMember, openSession } from '@gateway/model/members'
import { reportedEvents } from '@gateway/testing'
import { openClient, sees, showClient } from '@tests/client'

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

it('does not credit a former member for the pages that they had opened themselves', async () => {
  const shop = await openClient('/pages/unsubscribe')
  await loadMember()
  const ownTag = 'HL8K26'
  await vi.waitFor(() => expect(localStore.getLumo_my_tag()).toBe(ownTag))
  sessionRefused(localStore.getToken())
  storeTokens(openSession(shop.shop, findMember(shop.shop, '13800138001')!))
  await loadMember()

  // As after a reload of the login page.
  await showClient(`/pages/unsubscribe?tag=${ownTag}`)
  await sees('退订')
  expect(localStore.getShareTag()).toBe('')
  expect(shop.calls('MEMBERTK/member/v1/updateLoginGuide')).toEqual([])
})
