/*
 * Checks the grid's logic without a screen: the wording of help texts, the state of a won prize,
 * and a draw with its follow-up. The draws run against a test shop, whose recorded calls show how
 * many requests went out.
 */
import { expect, it, vi } from 'vitest'
import { ref } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { openShop } from '@gateway/testing'
import { readTimeText } from '@gateway/time'
import { findGrid, ownPlayer } from './grid'
import { useGridDraw } from './gridDraw'
import { helpLines } from './useGridHelp'
import { winOf } from './useGridWins'

/**
 * Records count in seconds, hence the division of the milliseconds.
 */
const MARCH_5 = readTimeText('2026-03-05') / 1000
const record = { id: 704, product_name: '奖品', luck_type: '3', add_time: MARCH_5 }

it.each([
  ['一！二！三！', ['一！', '二！三']],
  ['一！二！', ['一！', '二！']],
  ['一！二', ['一！']],
  [null, []],
])('makes the help lines of %s', (text, lines) => expect(helpLines(text)).toEqual(lines))

// The date follows `send_time` once there is one: seven days after March 5 gives 03月12号. Until
// then it is the day of the win.
it.each([
  { luck_type: 9, send_time: '0', date: '03月5号', info: '等待下发' },
  { luck_type: '2', send_time: '', date: '03月5号', info: '未领取' },
  { luck_type: '1', send_time: String(MARCH_5 + 7 * 86_400), date: '03月12号', info: '已领取' },
])('shows a prize of kind $luck_type sent at "$send_time" as $info', ({ date, info, ...fields }) => {
  expect(winOf({ ...record, ...fields })).toMatchObject({ date, info })
})

const openGrid = async () => useGridDraw('3000', ref((await findGrid('3000', ownPlayer())).page))

it('draws once for two taps, and then suggests an invitation', async () => {
  const shop = openShop()
  const { start, result } = await openGrid()

  await Promise.all([start(), start()])
  // Cell 4 is the server's item 5, because the board counts from 0.
  expect(result.value).toMatchObject({ cell: 4, lines: ['恭喜您获得', '5福豆'] })
  // The first draw wrote the remaining chances back to `page`, so this start ends before any
  // request.
  await start()
  expect(result.value?.lines).toEqual(['亲，今天的机会用完了', '成功邀请好友可得一次抽奖机会哦'])
  expect(shop.calls('RODUvo/yx/api/Luckdraw/draw')).toHaveLength(1)
})

it('asks a member who does not follow the official account to do so', async () => {
  openShop().reply('LOGINCOM/wx/userIsSubscribe', { returnCode: -2, message: '用户未关注' })
  const confirm = vi.spyOn(showPrompt, 'confirm').mockResolvedValue(false)

  expect(await (await openGrid()).follows()).toBe(false)
  expect(confirm).toHaveBeenCalledOnce()
})
