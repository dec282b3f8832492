/*
 * Runs failing calls against a fake shop and checks the events that reach the log: one for each
 * failed call, with the values of unlisted fields blanked, and none for a failed report. The last
 * test covers an event whose own fields cannot be built.
 */
import { expect, it, vi } from 'vitest'
import { noNetwork, openShop, reportedEvents } from '@gateway/testing'
import { pause } from '@tests/pause'
import { logEvent } from './eventLog'
import { jsonRequest, request } from './request'

it('reports a failed call once, and never the failure of a report', async () => {
  const shop = openShop()
  shop.reply('MEMBERTK/address/v1/add', noNetwork)
  shop.reply('ES/userinfo/insert', noNetwork)
  const address = { recvLinkman: '林晓禾', recvMobile: '13800138000', address: '中山东路1号', areaCode: '330203' }
  await request.LumoRequest('MEMBERTK/address/v1/add', address as never).catch(() => {})
  await vi.waitFor(() => expect(shop.calls('ES/userinfo/insert')).not.toEqual([]))
  // Leaves time for a second event to arrive, which would happen if the failed report were itself
  // reported.
  await pause(20)

  // None of these names is in `LOGGED`, so the names stay and each value becomes empty.
  const reqDic = '{"recvLinkman":"","recvMobile":"","address":"","areaCode":""}'
  expect(reportedEvents(shop)).toMatchObject([
    { actionName: 'requestError', reqUrl: 'MEMBERTK/address/v1/add', reqDic },
  ])
})

it.each([
  { what: 'refused', reply: { code: 500, message: '繁忙' } },
  { what: 'lost', reply: noNetwork },
])('reports a $what call of a JSON service, of its fields only those on the list', async ({ reply }) => {
  const shop = openShop()
  const reqUrl = 'ESHK/api/services/check/hasQyGuide'
  shop.reply(reqUrl, reply)
  const fields = { MEMBER_ID: 'M-1', token: 'secret', singleCode: 'S1', newField: '13800138000' }
  await expect(jsonRequest(reqUrl, fields)).rejects.toThrow()
  // Only `singleCode` is listed. A field that nobody has listed yet, such as `newField`, is
  // blanked as well.
  const reqDic = '{"MEMBER_ID":"","token":"","singleCode":"S1","newField":""}'
  await expect.poll(() => reportedEvents(shop)).toMatchObject([{ reqUrl, reqDic }])
})

it('reports a bug in an event, but lets nobody wait or fail for it', async () => {
  const shop = openShop()
  // `ignoreFailure` reports a bug through `Promise.reject`. The mock records that call and keeps a
  // real unhandled rejection from failing the test run.
  const report = vi.spyOn(Promise, 'reject').mockResolvedValue(undefined as never)
  const bug = new TypeError('no amount')
  await logEvent('payOrderFailure', () => {
    throw bug
  })
  expect(report).toHaveBeenCalledWith(bug)
  report.mockRestore()
  expect(reportedEvents(shop)).toEqual([])
})
