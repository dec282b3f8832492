/*
 * Keeps each shop's product questions and their answers in memory and serves them by product or by
 * member. The list starts from seeded texts; new questions go to its front and new answers to the
 * end of their question. Both reading calls share one function for filtering, paging and renaming
 * the fields, so they return the same record shape.
 */
import { memberOf, ok, once, pageOf, Refusal, slice, yesOrNo, type Answers, type Shop } from '../../kit'
import { findGoods } from '../../model/goods/goods'
import { DEMO_MOBILE, findMember } from '../../model/member/members'
import { DAY, onShopClock } from '../../time'

interface AskedQuestion {
  id: string
  code: string
  /** Not a real member for the seeded questions. */
  memberId: string
  picture: string
  text: string
  answers: { memberId: string; picture: string; text: string; date: string }[]
}

/** Seeded questions that fit any product; the last one is unanswered. */
const startingQuestions: [string, string[]][] = [
  [
    '收到的日期新鲜吗？',
    ['很新鲜', '上周收到的，日期很好', '日期没问题，放心买', '和客服说的一致', '囤了两件，都是新日期'],
  ],
  ['下单后多久能收到？', ['三四天就到了']],
  ['包装严实吗，会不会破损？', ['盒子外面还有气泡膜', '完好无损']],
  ['可以送人吗？', []],
]

const dateOf = (time: number) => onShopClock(time).format('YYYY-MM-DD')

/**
 * The demo member must already exist in the shop when its list is first built, because the lookup
 * is used unchecked. That member owns only the second seeded question, so the list by member isn't
 * empty for them. Answers are dated backwards from the shop's clock: the first lies three days
 * back, the fifth seven.
 */
const questions = slice((shop) => {
  const asker = findMember(shop, DEMO_MOBILE)!.id
  return startingQuestions.map(([text, answers], index): AskedQuestion => ({
    id: `Q${index + 1}`,
    code: 'S654000191586',
    memberId: index === 1 ? asker : '',
    picture: '/pic/avatar/rabbit.webp',
    text,
    answers: answers.map((answer, day) => ({
      memberId: '',
      picture: '/pic/avatar/bear.webp',
      text: answer,
      date: dateOf(shop.now() - (day + 3) * DAY),
    })),
  }))
})

function page(
  shop: Shop,
  fields: { currentPage: string; pageSize: string; memberId?: string },
  wanted: Partial<AskedQuestion>,
) {
  // A given code decides alone; the member is compared only without one. With an empty code both
  // are missing, and comparing with undefined finds no question.
  const found = questions(shop).filter((one) =>
    wanted.code ? one.code === wanted.code : one.memberId === wanted.memberId,
  )
  // askStatus tells whether the viewer is someone other than the asker, so it needs the viewer's
  // id from the request, not the wanted member.
  return pageOf(found, fields.currentPage, fields.pageSize).map(({ id, code, memberId, picture, text, answers }) => ({
    queId: id,
    queHeadImg: picture,
    question: text,
    askStatus: yesOrNo(fields.memberId && fields.memberId !== memberId),
    originalSCode: code,
    answersList: answers.map((answer) => ({
      ansHeadImg: answer.picture,
      answerText: answer.text,
      lastDateStr: answer.date,
    })),
  }))
}

const answers: Answers = {
  'MARKETINGTK/qa/questions/v1/getByScode': ({ shop, fields }) => ok(page(shop, fields, { code: fields.scode })),
  'MARKETINGTK/qa/questions/v1/getByMemberId': (call) =>
    ok(page(call.shop, call.fields, { memberId: memberOf(call).id })),
  'MARKETINGTK/qa/questions/v1/addQuestion': once((call) => {
    const { shop, fields } = call
    if (!findGoods(shop, fields.scode)) throw new Refusal('未找到商品')
    const list = questions(shop)
    // Ids count up from the list's length: after the four seeded questions comes Q5. This stays
    // unique because questions are never removed here. A malformed escape makes decodeURI throw
    // before anything is added.
    list.unshift({
      id: `Q${list.length + 1}`,
      code: fields.scode,
      memberId: memberOf(call).id,
      picture: fields.headImg,
      text: decodeURI(fields.question),
      answers: [],
    })
    return ok(null)
  }),
  'MARKETINGTK/qa/questions/v1/addAnswers': once((call) => {
    const { shop, fields } = call
    const question = questions(shop).find(({ id }) => id === fields.queId)
    if (!question) throw new Refusal('问题不存在')
    // Changes the stored question itself, so the next page that is read already contains the
    // answer.
    question.answers.push({
      memberId: memberOf(call).id,
      picture: fields.headImg,
      text: decodeURI(fields.answerText),
      date: dateOf(shop.now()),
    })
    return ok(null)
  }),
}

export default answers
