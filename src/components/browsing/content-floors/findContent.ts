import type { ChosenItem } from '@/common/goods/mixGoods'
import { request } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'

/** The title and floors of a content page. */
export async function findContent(id: string) {
  const { page_title, data } = await request.LumoRequest('DEDEDI/api/cms/index', { id })
  return { title: page_title, floors: listOf(data).filter(Boolean) }
}

/** What the editors mix into a list of products: the items of a content page's first floor, if it has any. */
export async function findChosenItems(id: string) {
  const { floors } = await findContent(id)
  return listOf(floors[0]?.data as ChosenItem[] | null | undefined).filter(Boolean)
}
