/*
 * Serves the shared promotional materials: an access check, a list, a single item and saving.
 * Reading is open to members whom the model allows, and writing to employees only. The reading
 * calls take the member id from the fields, while checkWhite and saving rely on the session. The
 * model finds and stores the materials; the handlers shape them and check rights.
 */
import { memberOf, ok, once, pageOf, Refusal, yesOrNo, type Answers, type Shop } from '../../kit'
import {
  findMaterial,
  findMaterials,
  mayReadMaterials,
  productCodeOf,
  saveMaterial,
} from '../../model/community/materials'
import { isEmployee, members } from '../../model/member/members'
import { timeText } from '../../time'

const NOT_ALLOWED = '暂无权限'

/** Reading calls come without a session: they name their member by id. */
function readerOf(shop: Shop, memberId: string | undefined) {
  // A missing id asks for a login, while an id that may not read gets the permission refusal.
  if (!memberId) throw new Refusal('请登录')
  const member = members(shop).get(memberId)
  if (!mayReadMaterials(member)) throw new Refusal(NOT_ALLOWED)
  return member
}

const answers: Answers = {
  'GROWGRASS/recommend/privatearea/v1/checkWhite'(call) {
    // Only matters for its refusal; a normal return means that the member may read.
    readerOf(call.shop, memberOf(call).id)
    return ok(null)
  },

  // A product's page asks without a member.
  'GROWGRASS/recommend/privatearea/v1/findList'({ shop, fields }) {
    // Without a member id the check is skipped and editing is off. With one, the member must be
    // allowed to read, or the whole list is refused.
    const isEdit = yesOrNo(fields.memberId && isEmployee(readerOf(shop, fields.memberId)))
    const found = findMaterials(shop, fields.sCode, fields.tCode)
    const cbls = pageOf(found, fields.pageNum, fields.pageSize).map((material) => ({
      id: material.id,
      title: material.title,
      createdDate: timeText(material.createdAt),
      isEdit,
      sCode: material.goodsCode ?? null,
      tCode: productCodeOf(shop, material) ?? null,
    }))
    // The total counts what was found before paging, so the page can tell whether more follows.
    return { ...ok(null), cbls, totalsNum: found.length, isEdit }
  },

  'GROWGRASS/recommend/privatearea/v1/findSingle'({ shop, fields }) {
    readerOf(shop, fields.memberId)
    const material = findMaterial(shop, fields.id)
    // An unknown id gives an empty success and not a refusal.
    if (!material) return ok(null)
    const { title, goodsCode = null, pictures, body } = material
    // An empty picture list is sent as null.
    return ok({ title, sCode: goodsCode, coverImage: pictures.length ? pictures : null, contentJson: body })
  },

  'GROWGRASS/recommend/privatearea/v1/modifySource': once((call) => {
    if (!isEmployee(memberOf(call))) throw new Refusal(NOT_ALLOWED)
    const { id, title, sCode, coverImage, content } = call.fields
    // Pictures arrive as one comma-separated text, so "a,b" becomes two; without the field the
    // list is empty. The id goes last, apart from the content.
    saveMaterial(call.shop, { title, goodsCode: sCode, pictures: coverImage?.split(',') ?? [], body: content }, id)
    return ok(null)
  }),
}

export default answers
