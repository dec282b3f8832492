/*
 * Checks that an answer is recognised as posted although its reply was lost, even for a question
 * beyond the first page. The service here caps its pages at 20 questions, so the check has to walk
 * through the pages to reach the answered one.
 */
import { expect, it } from 'vitest'
import { effectScope } from 'vue'
import { openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { useProductQuestions } from './useProductQuestions'

const ANSWER = 'MARKETINGTK/qa/questions/v1/addAnswers'
const TEXT = '上个月收到的很新鲜'

const { toast } = spyOnPage()

it('answers a question further down once, though the reply is lost and the service never gives more than 20', async () => {
  const shop = openShop()
  const texts: string[] = []
  shop.reply('MARKETINGTK/qa/questions/v1/getByScode', ({ fields }) => {
    // The list is rebuilt for each request, and only Q30 carries the answers stored so far.
    const questions = Array.from({ length: 30 }, (_, index) => ({
      queId: `Q${index + 1}`,
      question: '保质期多久',
      queHeadImg: '',
      askStatus: 'Y',
      originalSCode: 'S1',
      answersList: index === 29 ? texts.map((answerText) => ({ answerText, ansHeadImg: '', lastDateStr: '' })) : [],
    }))
    // Page 1 starts at 0 and gives Q1 to Q20; page 2 starts at 20 and gives the remaining ten.
    const start = 20 * (Number(fields.currentPage) - 1)
    return { returnCode: 0, object: questions.slice(start, start + 20) }
  })
  // The answer is stored before the 504, so the service has it while the sender sees a failure.
  shop.reply(ANSWER, () => {
    texts.push(TEXT)
    return new Response('', { status: 504 })
  })

  const { list, answeredId, answer } = effectScope().run(() => useProductQuestions('S1'))!
  await list.loadFirst()
  // Q30 is on the second page, and the count before answering is taken from the loaded rows.
  await list.loadNext()
  answeredId.value = 'Q30'
  await answer(TEXT)
  // The check finds one equal answer where none was known, so success is the only toast.
  expect(toast.mock.calls).toEqual([['提交回答成功']])
  expect(shop.calls(ANSWER)).toHaveLength(1)
})
