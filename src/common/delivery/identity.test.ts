/*
 * Checks the rules for names and ID numbers, then the requests that look up and register a buyer.
 * The first part calls pure functions on typed text; the second needs a shop opened with a
 * member's mobile number, whose replies decide whether `findBuyer` resolves or rejects.
 */
import { expect, it } from 'vitest'
import { isLogin } from '@/common/server/session'
import { noNetwork, openShop } from '@gateway/testing'
import { checkId, cleanIdCard, cleanName, findBuyer, identityProblem, isSameName, registerBuyer } from './identity'

// Old numbers have no check digit, only a date without its century: 130503670401001 holds 670401,
// read as 1 April 1967.
it.each([
  ['11010519491231002X', true],
  ['11010519491231002x', true],
  ['440524188001010014', true],
  ['110105194912310021', false], // check digit
  ['11010519900230001X', false], // 30 February, its check digit is right
  ['130503670401001', true],
  ['130503670431001', false], // 31 April
  ['1305036704010010', false],
  ['13050367040100X', false],
  ['', false],
])('checks the ID number %s: %s', (number, isValid) => expect(checkId(number)).toBe(isValid))

// A full stop turns into "·" only after a Han character, so the one in "Anna Lee." is dropped. A
// lone space stays.
it.each([
  ['林 晓-禾', '林晓禾'],
  ['阿依古丽·买买提', '阿依古丽·买买提'],
  ['阿依古丽•买买提', '阿依古丽·买买提'],
  ['阿依古丽.买买提', '阿依古丽·买买提'],
  ['𠮷田䶮', '𠮷田䶮'], // beyond the basic ideographs
  ['Anna Lee.', 'AnnaLee'],
  [' ', ' '],
])('cleans the name "%s" to "%s"', (typed, clean) => expect(cleanName(typed)).toBe(clean))

it.each([
  ['MARY JANE SMITH', 'MARYJANESMITH', true],
  ['阿里·木•沙．江', '阿里・木‧沙.江', true],
  ['阿里·木', '阿里木', false],
  [null, '林晓禾', false],
])('compares the names %s and %s: %s', (name, other, isSame) => expect(isSameName(name, other)).toBe(isSame))

// NFKC turns ０５ into 05 and Ｘ into X before other signs are removed; case is kept.
it('keeps digits and x of an ID number', () => expect(cleanIdCard('1101 ０５-x身Ｘ')).toBe('110105xX'))

it.each([
  ['', '', '姓名不能为空'],
  ['林晓禾', '', '身份证号码不能为空'],
  ['林晓禾', '11010519491231002', '请输入正确的身份证号码'],
  ['林晓禾', '110105194912310021', '身份证号码异常'],
  ['林晓禾', '11010519491231002X', ''],
])('validates "%s" and "%s" with the message "%s"', (name, number, problem) =>
  expect(identityProblem(name, number)).toBe(problem),
)

it('distinguishes a member without a real name from a failed request', async () => {
  const shop = openShop({ mobile: '13800138001' })
  await expect(findBuyer()).resolves.toBeUndefined()

  shop.reply('MEMBERTK/realName/v1/isReal', noNetwork)
  await expect(findBuyer()).rejects.toThrow('网络异常')
  // This code belongs to the session codes in `requesters.shop`, so the error is passed on and not
  // taken for a missing real name.
  shop.reply('MEMBERTK/realName/v1/isReal', { returnCode: -12, message: '请登录' })
  await expect(findBuyer()).rejects.toThrow('请登录')
  await expect.poll(isLogin).toBe(true) // quietly, by itself
})

it('registers a buyer with a capital X', async () => {
  openShop({ mobile: '13800138001' })
  // The small x is deliberate: `registerBuyer` capitalises it before sending.
  await registerBuyer('陈小岚', '44030519930720152x')
  await expect(findBuyer()).resolves.toEqual({ realName: '陈小岚', realIdcard: '44030519930720152X' })
})
