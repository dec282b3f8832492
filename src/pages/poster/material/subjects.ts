/*
 * Fetches the material subjects and evens out their fields, so that ids are strings and a missing
 * text is empty.
 */
import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import type { MaterialSubject } from './calls'

const toSubject = ({ id, title, desc, subjectPostersList }: MaterialSubject) => ({
  id: String(id),
  title,
  desc: desc ?? '',
  pictures: listOf(subjectPostersList),
})

/**
 * Asks once, for page 1 with 20 rows; further subjects are not requested.
 */
export async function findSubjects() {
  const { data } = await request.LumoRequest('DEDEDI/api/MaterialSubject/index', {
    page: 1,
    rows: 20,
    show_type: 'orvell',
  })
  return listOf(data?.data).map(toSubject)
}

export async function findSubject(id: string) {
  // An empty id sends no request and ends in the same not-found error as an unknown one.
  const reply = id ? await request.LumoRequest('DEDEDI/api/MaterialSubject/detail', { id }) : undefined
  // PHP sends a missing record as an empty list.
  if (!reply?.data || Array.isArray(reply.data)) throw new NotFoundError('海报不存在')
  return toSubject(reply.data)
}
