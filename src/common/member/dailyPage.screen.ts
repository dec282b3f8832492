/*
 * Checks in the running client that a page named by the server waits while the member is on
 * another page, and opens once they return to the tab.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { openShop, reportedEvents } from '@gateway/testing'
import { showClient, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const DETAIL = 'MEMBERTK/member/v1/findMemberDetailV3'

it("opens the server's page of the day, but not above a page that the member went on to", async () => {
  const shop = openShop()
  // Takes the usual reply and changes pushCirUrl alone, so the rest of the member record stays
  // realistic.
  shop.reply(DETAIL, async (_, usual) => {
    const reply = await (await usual()).json()
    return { ...reply, object: { ...reply.object, pushCirUrl: '/pages/my/helpCenter' } }
  })
  await showClient('/pages/tabBar/myPages')
  const events = () => reportedEvents(shop).map(({ actionName }) => actionName)
  // This event tells that the member details have arrived; leaving the tab earlier would test
  // another case.
  await expect.poll(events, { timeout: 8000 }).toContain('getUserDetail')
  await pause(0)
  await host.push('/pages/my/setPage')
  await pause(2100)
  expect(topRoute()).toBe('pages/my/setPage')

  host.back()
  await expect.poll(topRoute, { timeout: 8000 }).toBe('pages/my/helpCenter')
})
