/*
 * Checks which visitor fields are sent and from which score on a level is given.
 */
import { expect, it } from 'vitest'
import { describeVisitor } from './visitor'

it.each([
  { member: { orderPayableFee: 2000 }, values: ['138', 'V2'] },
  { member: { orderPayableFee: 1999.99 }, values: ['138', 'V1'] },
  { member: { orderPayableFee: 0, memberDataObject: { wXName: '小禾' } }, values: ['138', '小禾', 'V0'] },
  { member: {}, values: ['138'] },
])('describes $member with $values', ({ member, values }) => {
  expect(describeVisitor(member, '138').fields.map(({ value }) => value)).toEqual(values)
})

// The limit itself counts as high: 499,999 gives no level, 500,000 does.
it.each([
  { totalScore: 499_999, level: undefined },
  { totalScore: 500_000, level: 7 },
])('gives a score of $totalScore the level $level', ({ totalScore, level }) => {
  expect(describeVisitor({ memberLevelObject: { levelId: '7', totalScore } }, '138').level).toBe(level)
})
