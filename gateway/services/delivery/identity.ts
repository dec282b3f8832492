/*
 * Keeps a member's real names and identity cards. The calls find the member through the session
 * and fetch that member's list from the model by id. Adding and updating a name share one path,
 * and both kinds of entry are deleted by the same helper.
 */
import { memberOf, ok, once, pageOf, Refusal, type Answers } from '../../kit'
import {
  addCard,
  buyerOf,
  cardsOf,
  findCard,
  realNamesOf,
  removeById,
  saveRealName,
  type StoredCard,
} from '../../model/delivery/identity'

/**
 * The stored photos are paths; the origin of the current call is put in front as they go out, so
 * the addresses fit the host that was asked.
 */
const photos = ({ fontImg, backImg }: StoredCard, origin: string) => ({
  fontImgUrl: `${origin}/pic/${fontImg}`,
  backImgUrl: `${origin}/pic/${backImg}`,
})

/**
 * Renames the fields of a call to those the model stores. Any defaultStatus other than '1' means
 * that the name is not the default.
 */
const nameFields = (fields: { name: string; number: string; defaultStatus: string }) => ({
  realName: fields.name,
  realIdcard: fields.number,
  isDefault: fields.defaultStatus === '1',
})

const answers: Answers = {
  'MEMBERTK/realName/v1/isReal'(call) {
    const buyer = buyerOf(call.shop, memberOf(call).id)
    // Having no buyer is a refusal with the code -1 here, whereas a missing card in
    // findApproveIdCard is a normal answer with null.
    if (!buyer) throw new Refusal('您还未实名认证', -1)
    return ok({ realName: buyer.realName, realIdcard: buyer.realIdcard })
  },
  'MEMBERTK/realName/v1/findRealNameList': (call) => ok({ result: realNamesOf(call.shop, memberOf(call).id) }),
  'MEMBERTK/realName/v1/addRealName': once((call) => {
    saveRealName(call.shop, memberOf(call).id, nameFields(call.fields))
    return ok(null)
  }),
  'MEMBERTK/realName/v1/updateRealName'(call) {
    // The same function as for adding; the id at the end tells it which entry to change.
    saveRealName(call.shop, memberOf(call).id, nameFields(call.fields), call.fields.realNameId)
    return ok(null)
  },
  'MEMBERTK/realName/v1/deleteRealName'(call) {
    // The entry is taken out of the array that realNamesOf returns, so the deletion relies on that
    // being the stored list and not a copy.
    removeById(realNamesOf(call.shop, memberOf(call).id), call.fields.realNameId)
    return ok(null)
  },

  'MEMBERTK/identity/v1/findApproveIdCard'(call) {
    const card = findCard(call.shop, memberOf(call).id, call.fields.number)
    return ok(card ? { name: card.name, number: card.number, ...photos(card, call.origin) } : null)
  },
  'MEMBERTK/identity/v1/findList'(call) {
    const { pageIndex, pageSize } = call.fields
    const cards = pageOf(cardsOf(call.shop, memberOf(call).id), pageIndex, pageSize, 50)
    // Each card goes out with the same status '2'; nothing stored on the card changes it.
    return ok({
      result: cards.map((card) => ({
        id: card.id,
        name: card.name,
        number: card.number,
        ...photos(card, call.origin),
        status: '2',
      })),
    })
  },
  'MEMBERTK/identity/v1/addNew': once((call) => {
    const { name, number, fontImg, backImg } = call.fields
    // Picks out four fields, so anything else sent with the call does not reach the stored card.
    addCard(call.shop, memberOf(call).id, { name, number, fontImg, backImg })
    return ok(null)
  }),
  'MEMBERTK/identity/v1/delete'(call) {
    removeById(cardsOf(call.shop, memberOf(call).id), call.fields.id)
    return ok(null)
  },
}

export default answers
