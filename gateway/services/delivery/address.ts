/*
 * Keeps a member's address book and answers questions about places: pick-up points, stock at an
 * address, the consignee in a text and suggested addresses. The address book calls take the member
 * from the session and hand its id to the address model. Stock depends on the product's state, its
 * quantity and one fixed exception for a city.
 */
import { memberOf, ok, once, via, type Answers } from '../../kit'
import {
  addAddress,
  addressesOf,
  changeAddress,
  deleteAddress,
  makeDefault,
  pickUpPoints,
} from '../../model/delivery/addresses'
import { readConsignee, suggestAddresses } from '../../model/delivery/addressText'
import { findGoods, goodsOf } from '../../model/goods/goods'

/** One product is out of stock in the city of the demo member's default address. */
const isMissingAt = (code: string, address: string) => code === 'S417000206041' && address.includes('宁波')

const answers: Answers = {
  'MEMBERTK/address/v1/findAddressList': (call) => ok(addressesOf(call.shop, memberOf(call).id)),
  'MEMBERTK/address/v1/add': once((call) => ok(addAddress(call.shop, memberOf(call).id, call.fields).recvAddressId)),
  'MEMBERTK/address/v1/update'(call) {
    const { recvAddressId, isDefault } = call.fields
    const member = memberOf(call)
    const address = changeAddress(call.shop, member.id, recvAddressId, call.fields)
    // The flag arrives as text, and anything but '1' clears it. Clearing writes to the object that
    // changeAddress returned, so it relies on that being the stored address. Setting goes through
    // makeDefault, the same function that editDefault uses.
    if (isDefault === '1') makeDefault(call.shop, member.id, recvAddressId)
    else address.isDefault = 0
    return ok(null)
  },
  'MEMBERTK/address/v1/delete'(call) {
    deleteAddress(call.shop, memberOf(call).id, call.fields.recvAddressId)
    return ok(null)
  },
  'MEMBERTK/address/v1/editDefault'(call) {
    makeDefault(call.shop, memberOf(call).id, call.fields.recvAddressId)
    return ok(null)
  },

  'ORDERTK/order/v1/getSelfTakeInfo'(call) {
    memberOf(call)
    // The codes arrive joined by commas, and each one contributes the warehouse of its goods to
    // the search below.
    const goods = call.fields.singleCodes.split(',').map((code) => goodsOf(call.shop, code))
    // The points are sent as JSON text inside the answer, so the receiver has to parse them once
    // more.
    return ok(JSON.stringify(pickUpPoints(goods.map(({ warehouse }) => warehouse))))
  },

  ...via('LumoRequest_add_php', {
    'RODUvo/yx/api/QuenJd/stockQuery'({ shop, fields }) {
      // The list is JSON text, and a quantity in it may be a number or a text, hence the Number in
      // the comparison below.
      const asked: { skuId: string; quantity: number | string }[] = JSON.parse(fields.skuQuantityList)
      const stockStateList = asked.map(({ skuId, quantity }) => {
        // A product that is not found counts as out of stock and does not stop the call. With 2 in
        // stock, selling goods give 1 for a quantity of '2' and 0 for '3'.
        const goods = findGoods(shop, skuId)
        const isThere =
          goods?.state === 'selling' && goods.stock >= Number(quantity) && !isMissingAt(skuId, fields.fullAddress)
        return { skuQuantity: { skuId }, areaStockState: isThere ? 1 : 0 }
      })
      return { ...ok(null), stockStateList }
    },
  }),

  ...via('jsonRequest', {
    'ESHK/api/services/addrp/getExtractExpress': ({ fields }) => ({
      code: 200,
      data: { status: 'OK', express_extract: readConsignee(fields.text) },
    }),
    'ESHK/api/services/addrp/getAddressSearch': ({ fields }) => ({
      code: 200,
      data: {
        status: 'OK',
        address_search: suggestAddresses(fields.text).map((place) => ({
          std_addr: [fields.defaultProvince, fields.defaultCity, fields.defaultDistrict, place].join(' '),
        })),
      },
    }),
  }),
}

export default answers
