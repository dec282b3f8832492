/*
 * Drives the two question pages in a real client against a simulated service. The tests go through
 * the sheets as a shopper would, and replace single replies to bring about refusals, lost replies
 * and missing products. Recorded calls then show how often something was really sent, which the
 * screen alone cannot tell.
 */
import { expect, it } from 'vitest'
import { held, logIn, lostReply, noNetwork } from '@gateway/testing'
import '@/look/tokens.css'
import '@/look/base.css'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { button, openClient, shown, tapQuickly, topRoute } from '@tests/client'

const PAGE = '/pages/packageProductQuestions/pages/productQuestionListPage'
const OWN = '/pages/packageProductQuestions/pages/myProductQuestionListPage'
const ASK = 'MARKETINGTK/qa/questions/v1/addQuestion'
const ANSWER = 'MARKETINGTK/qa/questions/v1/addAnswers'
const GOODS = 'SEARCHHK/search/v2/findListByParamsWap'

/**
 * Takes the first match, because the same words may stand in several places.
 */
const text = (words: string | RegExp) => expect.element(shown.getByText(words).first())

it('posts a question once and keeps it through a refusal and an ended session', async () => {
  // The characters %, &, # and the emoji would show up any mistake in encoding the text on its way
  // to the service and back.
  const question = '100%正品吗&有中文标签#吗😀'
  const shop = await openClient(`${PAGE}?code=S654000191586`)
  await button('我也要提问').click()
  const field = shown.getByRole('textbox', { name: '我也要提问' })
  await expect.element(field).toHaveFocus()
  // Five characters are one short of the minimum of six in `questionSheets.ts`, so this attempt
  // ends in a toast and sends nothing.
  await field.fill('五个字的吗')
  await button('提交').click()
  await text('问答最少需要5个字以上哦!').toBeVisible()

  await field.fill(question)
  shop.reply(ASK, { returnCode: -2, message: '提问太频繁，请稍后再试' })
  await button('提交').click()
  await text('提问太频繁，请稍后再试').toBeVisible()
  await button('知道了').click()
  await expect.element(field).toHaveValue(question)

  // Without a token `requireLogin` stops the attempt before it sends. The sheet must survive the
  // trip to the login page with its text.
  localStore.clearToken()
  await button('提交').click()
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')
  logIn(shop)
  host.back()
  await expect.element(field).toHaveValue(question)

  shop.reply(ASK)
  const send = button('提交').element() as HTMLButtonElement
  // Both clicks happen in the same task, before the page can disable or redraw the button, so
  // `oneAttempt` itself has to drop the second.
  send.click()
  send.click()
  await text(question).toBeVisible()
  await expect.element(shown.getByRole('dialog', { name: '二维码' })).toBeVisible()
  // One call was refused and one succeeded. The short text, the attempt without a login and the
  // second click added none.
  expect(shop.calls(ASK)).toHaveLength(2)
})

it('answers a question; the next answer starts empty, and a text is not lost by the phone’s back', async () => {
  const shop = await openClient(`${PAGE}?code=S654000191586`)
  await button('展开全部5个回答>').click()
  await text('囤了两件，都是新日期').toBeVisible()
  await button('我来回答').first().click()
  const field = shown.getByRole('textbox', { name: '我来回答' })
  await field.fill('上个月收到的很新鲜')
  // The first back asks whether to discard the text. The second closes that question, not the
  // sheet, so the text stays.
  host.pressBack()
  await text('您的提问将会被清空，确定关闭吗？').toBeVisible()
  host.pressBack()
  await expect.element(field).toHaveValue('上个月收到的很新鲜')

  await button('提交回答').click()
  await text('上个月收到的很新鲜').toBeVisible()
  await button('收起回答').click()
  // The five answers from the start plus the new one make six.
  await expect.element(button('展开全部6个回答>')).toBeVisible()
  expect(shop.calls(ANSWER)).toMatchObject([{ queId: 'Q1' }])
  // The sheet is opened for another question, and must not carry over the text of the answer just
  // posted.
  await button('我来回答').last().click()
  await expect.element(field).toHaveValue('')
  await text('0/200').toBeVisible()
})

it.each([
  ['我也要提问', '提交', ASK],
  ['我来回答', '提交回答', ANSWER],
] as const)('posts a text once when the reply to it is lost: %s', async (opener, sender, path) => {
  const shop = await openClient(`${PAGE}?code=S654000191586`)
  // The service stores the text but its reply gets lost. The page has to find the text in the list
  // instead of sending it again or reporting a failure.
  shop.reply(path, lostReply)
  await button(opener).first().click()
  await shown.getByRole('textbox').fill('上个月收到的很新鲜')
  await button(sender).click()
  await expect.element(shown.getByRole('textbox')).not.toBeInTheDocument()
  expect(shop.calls(path)).toHaveLength(1)
})

it('closes a sheet while it sends without a question, which would hide a refusal', async () => {
  const shop = await openClient(`${PAGE}?code=S654000191586`)
  const sending = held()
  // Keeps the refusal back until `release`, so that the sheet can be closed while the request is
  // under way.
  shop.reply(ASK, async () => {
    await sending.reply(undefined, async () => new Response())
    return { returnCode: -2, message: '提问太频繁，请稍后再试' }
  })
  await button('我也要提问').click()
  await shown.getByRole('textbox').fill('上个月收到的很新鲜')
  // A tap by its position would miss the button while the sheet slides in.
  await tapQuickly(button('提交'))
  await expect.element(shown.getByRole('textbox')).toHaveAttribute('readonly')
  // While the text is being sent, back closes the sheet at once. A question about discarding it
  // would otherwise lie over the refusal that follows.
  host.pressBack()
  await expect.element(shown.getByRole('textbox')).not.toBeInTheDocument()
  sending.release()
  await text('提问太频繁，请稍后再试').toBeVisible()
})

// The text equals an answer that the question already has. As the new one never arrived, the count
// of equal answers does not grow, and the attempt must be reported as failed.
it("does not take somebody else's answer for one that did not arrive", async () => {
  const shop = await openClient(`${PAGE}?code=S654000191586`)
  shop.reply(ANSWER, noNetwork)
  await button('我来回答').first().click()
  const field = shown.getByRole('textbox')
  await field.fill('囤了两件，都是新日期')
  await button('提交回答').click()
  await text(/网络异常/).toBeVisible()
  await button('知道了').click()
  await expect.element(field).toHaveValue('囤了两件，都是新日期')
})

// An empty code gives 100 without a search, a failed search gives 101, and a search that finds
// nothing for S0 gives 102. Only 101 can be mended by loading again, so the other two lead back.
it.each([
  ['', undefined, 100, '返回上一页'],
  ['?code=S654000191586', noNetwork, 101, '重新加载'],
  ['?code=S0', undefined, 102, '返回上一页'],
])('shows the error number when the product is unavailable: %s', async (query, reply, errorNumber, action) => {
  // Another page is opened first, so that there is one to go back to.
  const shop = await openClient('/pages/my/setPage')
  shop.reply(GOODS, reply)
  await host.push(PAGE + query)
  await text(`页面访问异常，请重新进入(错误码:${errorNumber})`).toBeVisible()
  // The search works again from here, which lets the reload in the 101 case succeed.
  shop.reply(GOODS)
  await button(action).click()
  if (errorNumber === 101) await expect.element(button('立即购买')).toBeVisible()
  else await expect.poll(topRoute).toBe('pages/my/setPage')
})

it('lists own questions, also about products that are no longer sold', async () => {
  const shop = await openClient('/pages/my/setPage')
  const question = { queHeadImg: '', askStatus: 'N', answersList: null }
  // S0 is not on sale, so its question appears without a product and only the other one gets a buy
  // button.
  shop.reply('MARKETINGTK/qa/questions/v1/getByMemberId', {
    returnCode: 0,
    object: [
      { ...question, queId: '1', question: '还会再有货吗', originalSCode: 'S0' },
      { ...question, queId: '2', question: '保质期多久', originalSCode: 'S654000191586' },
    ],
  })
  await host.push(OWN)
  await text('还会再有货吗').toBeVisible()
  await text('保质期多久').toBeVisible()
  expect(button('立即购买').elements()).toHaveLength(1)
  const buy = button('立即购买').element() as HTMLButtonElement
  buy.click()
  buy.click()
  await expect.poll(topRoute).toBe('pages/order/createOrder')
  // The settings page, the question list and one order page make three; a second order page would
  // make four.
  expect(host.pages).toHaveLength(3)
})

it('offers the first question only when the link names a product', async () => {
  await openClient(OWN, { mobile: '13800138001' })
  await text('您还没有提交问题哦~').toBeVisible()
  await expect.element(button('提交提问')).not.toBeInTheDocument()
  // The same page with a code now knows which product a first question would be about.
  await host.push(`${OWN}?code=S654000191586`)
  await button('提交提问').click()
  await shown.getByRole('textbox').fill('可以送到新疆吗')
  await button('提交').click()
  await text('可以送到新疆吗').toBeVisible()
})
