import { request } from '@/common/server/request'

/** The title and floors of a content page. */
export async function findContent(id: string) {
  const { page_title, data } = await request.LumoRequest('DEDEDI/api/cms/index', { id })
  return { title: page_title, floors: data ?? [] }
}
