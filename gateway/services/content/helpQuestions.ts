/*
 * Serves the help centre's categories and the questions of one category, both page by page from a
 * fixed table.
 */
import { helpQuestions } from '../../data/helpQuestions'
import { memberOf, ok, pageOf, type Answers } from '../../kit'

/**
 * Ids follow the order of the table, the first being qc-1, so moving a category changes its id.
 */
const categories = Object.keys(helpQuestions).map((catalogName, index) => ({ id: `qc-${index + 1}`, catalogName }))

const answers: Answers = {
  'MARKETINGTK/content/v1/questioncategory/list'(call) {
    memberOf(call)
    return ok({ totalCount: categories.length, result: pageOf(categories, call.fields.start, call.fields.limit, 30) })
  },

  'MARKETINGTK/content/v1/question/list'(call) {
    memberOf(call)
    const { catalogId, start, limit } = call.fields
    const catalogName = categories.find(({ id }) => id === catalogId)?.catalogName ?? ''
    // A category without questions gives an empty list and a total of 0, not a refusal.
    const questions = (helpQuestions[catalogName] ?? []).map(([questionName, solution]) => ({
      questionName,
      solution,
      catalogName,
    }))
    return ok({ totalCount: questions.length, result: pageOf(questions, start, limit, 30) })
  },
}

export default answers
