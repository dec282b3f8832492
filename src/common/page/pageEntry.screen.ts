/*
 * Drives the whole client to check what opening a page sends: a load event with the page's id, and
 * a guide update for the tag in its address. The second test ends a member's session in three
 * ways, lets two others reload that member's page, whose address carries the former tag, and then
 * opens a friend's link to show that crediting still works.
 */
import { expect, it, vi } from 'vitest'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loadMember, loginRequest } from '@/common/member/loginRequest'
import { sessionRefused, storeTokens } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { findMember, openSession } from '@gateway/model/member/members'
import { reportedEvents } from '@gateway/testing'
import { openClient, sees, showClient, topPage } from '@tests/client'

it('reports the page that was opened and credits who shared it', async () => {
  const shop = await openClient('/pages/my/useBalance?tag=TAG0001')
  // The report and the credit are sent without the page waiting for them, so the expectations are
  // retried.
  await vi.waitFor(() => {
    const { pageDataUUID } = host.pages[0]!.context
    expect(pageDataUUID).toHaveLength(32)
    const events = reportedEvents(shop)
    const opened = {
      actionName: 'loadPageInfo',
      CurPageName: '余额使用说明',
      CurPageValue: '余额使用说明',
      CurPageUUID: pageDataUUID,
    }
    expect(events).toContainEqual(expect.objectContaining(opened))
    expect(shop.calls('MEMBERTK/member/v1/updateLoginGuide')).toMatchObject([{ guideNo: 'TAG0001' }])
  })
})

it.each([
  { end: 'the server ended their session', leave: () => sessionRefused(localStore.getToken()) },
  { end: 'they logged out', leave: loginRequest.LogOut },
  { end: 'they logged out in another browser tab', leave: () => localStorage.clear() },
])(
  'credits no former member with the next ones for a page of their own that is reloaded after $end',
  async ({ leave }) => {
    const ownTag = 'HL8K26'
    const shop = await openClient('/pages/my/useBalance')
    await loadMember()
    await expect.poll(localStore.getLumo_my_tag).toBe(ownTag)
    schemeHandler.gotoPage('/pages/my/useBalance')
    await expect.poll(() => topPage().loaded).toBe(true)
    const ownPage = topPage().address
    // Without this the checks below would prove nothing: the tag must be in the address before it
    // can be left out.
    expect(ownPage).toContain(ownTag)
    leave()

    // One successor has a tag of their own and the other has none, which must not bring back the
    // former one.
    for (const [mobile, tag] of [
      ['13800138001', 'LD6T01'],
      ['13800138500', ''],
    ]) {
      storeTokens(openSession(shop.shop, findMember(shop.shop, mobile)!))
      await loadMember()
      await expect.poll(localStore.getLumo_my_tag).toBe(tag)
      await showClient(ownPage)
      await sees('余额使用说明')
      expect(topPage().address).not.toContain(ownTag)
    }
    expect(localStore.getShareTag()).toBe('')
    const credited = () => shop.calls('MEMBERTK/member/v1/updateLoginGuide').map(({ guideNo }) => guideNo)
    expect(credited()).toEqual([])

    // HL8K2677 merely begins with the former member's tag; ignoring it by prefix would leave the
    // list empty.
    const friendsTag = `${ownTag}77`
    await showClient(`/pages/my/useBalance?tag=${friendsTag}`)
    await expect.poll(credited).toEqual([friendsTag])
  },
)
