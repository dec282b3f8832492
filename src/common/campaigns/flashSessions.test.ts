/*
 * Checks how sessions are read at a fixed moment, and how the selected session, the tabs and an
 * item's state follow from their phases.
 */
import { expect, it } from 'vitest'
import { readTime } from '@/common/values/clock'
import { itemStateOf, readSession, selectSession, tabsOf, type Session } from './flashSessions'

const now = readTime('2026-05-01 10:00:00')
const read = (startTime: string, endTime = '2026-12-31 00:00:00') => readSession({ id: '1', startTime, endTime }, now)
/**
 * Builds sessions from a list of phases, with the position as id. The cast is enough because the
 * functions given them read only `id` and `phase`.
 */
const sessionsOf = (phases: string) => phases.split(' ').map((phase, id) => ({ id: String(id), phase }) as Session)

// A session that ends exactly now has ended, and one that starts now is running. Days are counted
// by calendar date: 09:05 tomorrow is 明日 though under 24 hours away.
it.each([
  ['2026-04-30 23:00:00', '2026-05-01 10:00:00', 'ended', '23:00'],
  ['2026-05-01 10:00:00', undefined, 'running', '10:00'],
  ['2026-05-02 09:05:00', undefined, 'coming', '明日09:05'],
  ['2026-06-03 09:05:00', undefined, 'coming', '3号09:05'],
])('reads a session from %s to %s as %s, titled %s', (start, end, phase, timeTitle) => {
  expect(read(start, end)).toMatchObject({ phase, timeTitle })
})

// A running session beats the earlier choice, but that choice, even if ended, beats the next one.
it.each([
  ['running running coming', '2', '1'],
  ['ended coming coming', undefined, '1'],
  ['ended coming', '0', '0'],
  ['ended ended', undefined, '1'],
])('of %s, after session %s, selects %s', (phases, before, selected) => {
  expect(selectSession(sessionsOf(phases), { id: before } as Session)?.id).toBe(selected)
})

it.each([
  ['ended ended running coming coming', '上期回顾1 正在抢购2 下期预告3'],
  ['ended coming', '上期回顾0 下期预告1'],
  ['ended ended', '上期回顾1 下期预告'],
  ['running', '上期回顾 正在抢购0 下期预告'],
])('gives %s the tabs %s', (phases, expected) => {
  const tabs = tabsOf(sessionsOf(phases)).map(({ title, session }) => title + (session?.id ?? ''))
  expect(tabs.join(' ')).toBe(expected)
})

it.each([
  [null, 'soldOut'],
  [10, 'scarce'],
  [11, 'inStock'],
])('with a stock of %s a running item is %s', (stock, state) => {
  expect(itemStateOf(sessionsOf('running')[0]!, { stock })).toBe(state)
})
