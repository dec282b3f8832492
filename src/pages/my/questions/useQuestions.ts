import { NotFoundError } from '@/common/page/loadState'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import type { QuestionPage } from './calls'

/** The `id` of the question page that shows the VIP group instead of a category. */
export const VIP_GROUP = 'QYWechat'

const usePages = <Row>(
  find: (fields: { start: number; limit: number }) => Promise<{ object: QuestionPage<Row> }>,
  idOf: (row: Row) => string,
) =>
  usePagedList({
    pageSize: 30,
    keepsRowsIfEmpty: true,
    async loadPage(start, limit) {
      const { object } = await find({ start, limit })
      return { rows: listOf(object?.result), total: object?.totalCount }
    },
    idOf,
  })

export const useQuestionCategories = () =>
  usePages(
    (fields) => request.LumoRequest('MARKETINGTK/content/v1/questioncategory/list', fields, { login: true }),
    ({ id }) => id,
  )

export const useQuestions = (catalogId?: string) =>
  usePages(
    (fields) => {
      if (!catalogId) throw new NotFoundError('没有找到相关问题')
      return request.LumoRequest('MARKETINGTK/content/v1/question/list', { ...fields, catalogId }, { login: true })
    },
    ({ questionName }) => questionName,
  )
