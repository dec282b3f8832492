/*
 * Reads and writes the questions and answers about products. Texts are encoded on their way out
 * and decoded in `readable` on their way back, so callers handle only plain text. Reading a
 * product's questions works for guests, while the other three calls demand a login.
 */
import { request, type RequestOptions } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { uncodeUtf16, utf16toEntities } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { textOf } from '@/common/values/sentValues'
import { settings } from '@settings'

interface Answer {
  ansHeadImg: string
  answerText: string
  lastDateStr: string
}

export interface Question {
  queId: string
  queHeadImg: string
  question: string
  /** "Y": this member may answer. */
  askStatus: string
  originalSCode: string
  answersList: Answer[]
}

export type ListedQuestion = Omit<Question, 'answersList'> & { answersList?: Answer[] | null }

type Loading = Pick<RequestOptions, 'loading'>

/** This service URL-decodes texts a second time. */
const encoded = (text: string) => encodeURI(utf16toEntities(text))

/**
 * Both lists may be missing in a reply; listOf lets callers go through them without a check. The
 * spreads come first so that the decoded texts and the filled list replace the raw ones.
 */
const readable = (questions: ListedQuestion[] | null): Question[] =>
  listOf(questions).map((question) => ({
    ...question,
    question: uncodeUtf16(textOf(question.question)),
    answersList: listOf(question.answersList).map((answer) => ({
      ...answer,
      answerText: uncodeUtf16(textOf(answer.answerText)),
    })),
  }))

/**
 * Read anew for each call, so a changed picture goes out with the next text. A member without a
 * picture gets the default one.
 */
function headImg() {
  const member = localStore.getLumo_orvell_userInfo()
  return (member && member.imageUrl) || settings.memberImage
}

/** The questions about a product. */
async function getByScode(scode: string, currentPage = 1, pageSize = 20, options?: Loading) {
  // A guest has no member id; undefined instead of an empty value keeps the field out of the call.
  const fields = { scode, currentPage, pageSize, memberId: localStore.getMemberID() || undefined }
  return readable((await request.LumoRequest('MARKETINGTK/qa/questions/v1/getByScode', fields, options)).object)
}

/** Questions that the member asked. */
async function questionsGetByMemberId(currentPage = 1, pageSize = 20, options?: Loading) {
  const fields = { currentPage, pageSize }
  const login = { ...options, login: true }
  return readable((await request.LumoRequest('MARKETINGTK/qa/questions/v1/getByMemberId', fields, login)).object)
}

/**
 * The text must pass through `encoded`: a typed "100%" leaves as "100%25", which the service's
 * additional decoding turns back into "100%".
 */
const addQuestion = (scode: string, text: string, options?: Loading) =>
  request.LumoRequest(
    'MARKETINGTK/qa/questions/v1/addQuestion',
    { scode, headImg: headImg(), question: encoded(text) },
    { ...options, login: true },
  )

const addAnswers = (queId: string, text: string, options?: Loading) =>
  request.LumoRequest(
    'MARKETINGTK/qa/questions/v1/addAnswers',
    { queId, headImg: headImg(), answerText: encoded(text) },
    { ...options, login: true },
  )

export const questionAPI = { getByScode, questionsGetByMemberId, addQuestion, addAnswers }
