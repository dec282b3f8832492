/*
 * Exercises questionAPI against a test shop, as a guest who reads and as a member who asks and
 * answers.
 */
import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { questionAPI } from './questionAPI'

const CODE = 'S654000191586'

it('shows a guest the questions', async () => {
  const shop = openShop({ guest: true })
  const [first] = await questionAPI.getByScode(CODE)
  expect(first!.answersList).not.toEqual([])
  expect(shop.calls('MARKETINGTK/qa/questions/v1/getByScode')[0]).not.toHaveProperty('memberId')
})

it('returns question and answer exactly as typed', async () => {
  openShop()
  await questionAPI.addQuestion(CODE, '100%正品吗😀?')
  const [asked] = await questionAPI.questionsGetByMemberId()
  expect(asked).toMatchObject({ question: '100%正品吗😀?', originalSCode: CODE, answersList: [] })

  // The id comes from the member's own list; the answer is then read through the product's list,
  // so both reads must decode what was encoded.
  await questionAPI.addAnswers(asked!.queId, '是的👍 a+b')
  const [answered] = await questionAPI.getByScode(CODE)
  expect(answered!.answersList[0]!.answerText).toBe('是的👍 a+b')
})
