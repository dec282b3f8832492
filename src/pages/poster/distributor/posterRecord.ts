import { NotFoundError } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'

export const DETAILS_PAGE = 'pages/poster/pages/posterTemplateDetails'
/** The web link of a poster's own page, where a poster without another link leads. */
export const detailsLink = (id: string) => `${localStore.getDomainNameAddress()}${DETAILS_PAGE}?id=${id}`

export const NO_GOODS = '商品数据为空，请先添加数据'
export const MAX_NAME_LENGTH = 20
export const NAME_TOO_LONG = `海报名称最多${MAX_NAME_LENGTH}个字`
export const NO_NAME = '海报名称不能为空'

export async function findPoster(id: string) {
  const { data } = await request.LumoRequest_LUMOGAPI_php_two('DEDEDI/api/sharePoster/getPosterDetail', { id })
  if (!data?.id) throw new NotFoundError('海报不存在')
  return {
    ...data,
    id: String(data.id),
    poster_name: data.poster_name ?? '',
    jump_link: data.jump_link ?? '',
    poster_list: listOf(data.poster_list),
  }
}

/** The poster that a page's query names. */
export async function findLinkedPoster(id: string | undefined) {
  if (!id) throw new NotFoundError('缺少必要参数')
  return findPoster(id)
}
