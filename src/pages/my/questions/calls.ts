interface QuestionCategory {
  id: string
  catalogName: string
}

interface HelpQuestion {
  questionName: string
  /** Plain text. */
  solution: string
  catalogName: string
}

export type QuestionPage<Row> = { totalCount?: number; result: Row[] | null } | null

// `start` is the page number, from 1.
declare module '@/common/calls' {
  interface Calls {
    'MARKETINGTK/content/v1/questioncategory/list': {
      fields: { start: number; limit: number }
      reply: Reply<QuestionPage<QuestionCategory>>
    }
    'MARKETINGTK/content/v1/question/list': {
      fields: { start: number; limit: number; catalogId: string }
      reply: Reply<QuestionPage<HelpQuestion>>
    }
  }
}
