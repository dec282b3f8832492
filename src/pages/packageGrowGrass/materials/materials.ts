import { currentMemberId } from '@/common/page/loadState'
import { failedWith, request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { parseBody, writeBody } from '../post/postBody'
import type { SentMaterial } from './calls'

/** A saved material, with the goods code that it has now. */
interface SavedMaterial {
  id?: string
  assessId?: string
}

export function findMaterials(filter: { sCode?: string; tCode?: string }, pageNum: number, pageSize: number) {
  const fields = { pageNum, pageSize, memberId: localStore.getMemberID(), ...filter }
  return request.LumoRequest('GROWGRASS/recommend/privatearea/v1/findList', fields)
}

/** `goodsCode` is empty for a material that belongs to no product. */
export function findMaterial(id: string, goodsCode: string, { login = false } = {}) {
  const fields = { id, sCode: goodsCode || undefined, memberId: currentMemberId() || undefined }
  return request.LumoRequest('GROWGRASS/recommend/privatearea/v1/findSingle', fields, { login, onlyCodeZero: true })
}

async function findSameAs({ sCode, title, content, coverImage }: SentMaterial): Promise<SavedMaterial> {
  const { cbls } = await findMaterials({ sCode }, 1, 20)
  for (const row of listOf(cbls).filter((row) => row.title === title)) {
    const id = String(row.id)
    const { object } = await findMaterial(id, sCode)
    const hasSameBody = writeBody(parseBody(object?.contentJson) ?? []) === content
    if (hasSameBody && listOf(object?.coverImage).join() === listOf(coverImage).join()) return { id, assessId: sCode }
  }
  return {}
}

/**
 * Returns the function that saves one editor's material. A new material that got no answer may have been stored,
 * so the next attempt looks for it, and replaces it instead of adding a second one.
 */
export function materialSaver(saved: SavedMaterial) {
  let unanswered: SentMaterial | undefined

  return async function save(material: SentMaterial) {
    if (unanswered && !saved.id) saved = await findSameAs(unanswered)
    try {
      const fields = { ...material, ...saved, memberId: localStore.getMemberID() }
      await request.LumoRequest('GROWGRASS/recommend/privatearea/v1/modifySource', fields, { login: true })
      return true
    } catch (error) {
      if (failedWith(error, 'no answer')) unanswered = material
      throw error
    }
  }
}
