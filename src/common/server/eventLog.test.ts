import { expect, it, vi } from 'vitest'
import { noNetwork, openShop, reportedEvents } from '@gateway/testing'
import { pause } from '@tests/pause'
import { jsonRequest, request } from './request'

it('reports a failed call once, without its secrets, and never the failure of a report', async () => {
  const shop = openShop()
  shop.reply('MEMBERTK/member/v1/findMemberMobile', noNetwork)
  shop.reply('ES/userinfo/insert', noNetwork)
  const idNumber = '11010119900307003X'
  const secrets = { payPassword: '123456', number: idNumber, idCard: idNumber, text: `张三 ${idNumber}` }
  const fields = { mid: 'x', account: 'a', sysSource: 's', findMobileRemark: 'r', ...secrets }
  await request.LumoRequest('MEMBERTK/member/v1/findMemberMobile', fields).catch(() => {})
  await vi.waitFor(() => expect(shop.calls('ES/userinfo/insert')).not.toEqual([]))
  await pause(20)

  const [event, ...more] = reportedEvents(shop)
  expect(more).toEqual([])
  expect(event).toMatchObject({ actionName: 'requestError', reqUrl: 'MEMBERTK/member/v1/findMemberMobile' })
  expect(JSON.parse(event.reqDic)).toMatchObject({ mid: 'x', payPassword: '', number: '', idCard: '', text: '' })
})

it.each([
  { what: 'refused', reply: { code: 500, message: '繁忙' } },
  { what: 'lost', reply: noNetwork },
])('reports a $what call of a JSON service without its token', async ({ reply }) => {
  const shop = openShop()
  const reqUrl = 'ESHK/api/services/check/hasQyGuide'
  shop.reply(reqUrl, reply)
  await expect(jsonRequest(reqUrl, { MEMBER_ID: 'M-1', token: 'secret' })).rejects.toThrow()
  await expect.poll(() => reportedEvents(shop)).toMatchObject([{ reqUrl, reqDic: '{"MEMBER_ID":"M-1","token":""}' }])
})
