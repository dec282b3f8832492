import { schemeHandler } from '@/common/links/schemeHandler'
import { currentMemberId } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { writeQuery, type Query } from '@/host'

type MaterialPage = 'privateAreaMatterListPage' | 'privateAreaMatterEdit' | 'privateAreaMatterDetailsPicture'

export const openMaterialPage = (name: MaterialPage, query: Query) =>
  schemeHandler.gotoPage(`/pages/packageGrowGrass/pages/${name}?${writeQuery(query)}`)

/** `goodsCode` is empty for a material that belongs to no product. */
export function findMaterial(id: string, goodsCode: string, { login = false } = {}) {
  const fields = { id, sCode: goodsCode || undefined, memberId: currentMemberId() || undefined }
  return request.LumoRequest('GROWGRASS/recommend/privatearea/v1/findSingle', fields, { login, onlyCodeZero: true })
}
