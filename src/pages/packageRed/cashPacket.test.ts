import { beforeEach, expect, it, vi } from 'vitest'
import { request } from '@/common/server/request'
import { openShop } from '@gateway/testing'
import { packetOf } from './packet'
import { useCashHelp } from './useCashHelp'
import { useCashPacket } from './useCashPacket'

const MINE = 'RODUvo/yx/api/PrizeCash/getMyCash'
const BOOST = 'RODUvo/yx/api/PrizeCash/boostCash'
const WITHDRAW = 'RODUvo/yx/api/PrizeCash/withdrawCash'

const record = { prizeCashId: 9, cashBalanceYuan: '12.3', endTime: 0, status: 0, s: 1 }
const ok = (object: object) => ({ returnCode: 0, object })

let shop: ReturnType<typeof openShop>

beforeEach(() => {
  shop = openShop({ now: '2026-05-01 10:00:00' })
})

it.each([
  { status: 0, isOwn: true, missing: '87.70' },
  { status: 2, isOwn: false, missing: '0.00' },
])('a packet in state $status lacks $missing yuan', ({ status, isOwn, missing }) => {
  expect(packetOf({ ...record, status }, isOwn).missing).toBe(missing)
})

it.each([
  { reply: ok(record), title: undefined, canOpen: false },
  { reply: ok({ ...record, status: 2 }), title: undefined, canOpen: true },
  { reply: { returnCode: -7, object: { s: 1 } }, title: undefined, canOpen: true },
  { reply: { returnCode: -7, object: { s: 0 } }, title: '活动已结束', canOpen: false },
  { reply: { returnCode: -1, message: '活动还未开始' }, title: '活动未开始', canOpen: false },
])('offers a new packet only while the campaign runs: %#', async ({ reply, title, canOpen }) => {
  shop.reply(MINE, reply)
  const own = useCashPacket(vi.fn())
  await own.load()
  expect([own.prompt.value?.title, own.canOpen.value]).toEqual([title, canOpen])
})

it('pays out a full packet once, also after the campaign', async () => {
  shop.reply(MINE, ok({ ...record, status: 1, s: 0 }))
  shop.reply(WITHDRAW, ok({ allCashWithdrawBalanceYuan: '100.00' }))
  const { load, prompt } = useCashPacket(vi.fn())
  await load()
  const payOut = prompt.value!.buttons[0]!.act!
  await Promise.all([payOut(), payOut()])
  expect(shop.calls(WITHDRAW)).toMatchObject([{ prizeCashId: '9' }])
  expect(prompt.value).toMatchObject({ title: '你已提现', amount: '100.00' })
})

it.each([
  { reply: ok({ status: 0, isOpen: 1, boostBalanceYuan: '0.5' }), texts: ['助力成功', '查看我的红包进度'] },
  { reply: ok({ status: -1, isOpen: 0 }), texts: ['抱歉，来晚了', '我也要抢百元现金红包'] },
  { reply: ok({ status: 2, isOpen: 1 }), texts: ['好友已成功领取红包', '查看我的红包进度'] },
  {
    reply: { returnCode: -3, message: '不能给自己助力', object: { isOpen: 1 } },
    texts: ['不能给自己助力', '查看我的红包进度'],
  },
])('answers a help with $texts', async ({ reply, texts }) => {
  shop.reply(BOOST, reply)
  const own = useCashPacket(vi.fn())
  await useCashHelp('P1', own).help()
  expect([own.prompt.value?.title, own.prompt.value?.buttons[0]?.text]).toEqual(texts)
})

it('the stand-in adds less with each boost, and nothing to a full packet', async () => {
  const boost = async (prizeCashId: string, boostType: number) =>
    (await request.LumoRequest_activity_php(BOOST, { prizeCashId, boostMemberId: 'M-1', boostType })).object
  expect([await boost('P1', 2), await boost('P1', 3), await boost('P2', 2)]).toEqual([
    { boostBalanceYuan: '0.36', status: 0 },
    { boostBalanceYuan: '0.32', status: 0 },
    { boostBalanceYuan: '0.01', status: 1 },
  ])
  await expect(boost('P2', 3)).rejects.toThrow('红包已满100元')
})
