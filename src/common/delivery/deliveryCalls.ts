/** A delivery address of the member. */
export interface RecvAddress {
  recvAddressId: string
  recvLinkman: string
  recvMobile: string
  /** Unmasked; empty when none was given. */
  idCard: string
  /** Street and house, without the region. */
  address: string
  provinceCode: string
  provinceName: string
  cityCode: string
  cityName: string
  countyCode: string
  countyName: string
  /** 1 for the member's default address. */
  isDefault: number | string
  /** `idCard` for the eye, masked; added by the client. */
  idNo?: string
}

/** A store where an order can be collected. */
export interface SelfTakePoint {
  selfTakeNo: string
  selfTakeStoreName: string
  selfTakeAddress: string
  selfTakeTel: string
}

/** What a saved address consists of; `areaCode` is that of the district, `idCard` may be empty. */
export type AddressFields = Pick<RecvAddress, 'recvLinkman' | 'recvMobile' | 'address' | 'idCard'> & {
  areaCode: string
}

declare module '@/common/calls' {
  interface Calls {
    'MEMBERTK/address/v1/findAddressList': { fields: {}; reply: Reply<RecvAddress[] | null> }
    'MEMBERTK/address/v1/update': {
      fields: AddressFields & { recvAddressId: string; isDefault: number | string }
      reply: Reply
    }
    'ORDERTK/order/v1/getSelfTakeInfo': {
      /** Goods codes joined by ",". */
      fields: { singleCodes: string }
      /** JSON of a list of `SelfTakePoint`. */
      reply: Reply<string>
    }
    'RODUvo/yx/api/QuenJd/stockQuery': {
      /** JSON of a list of `quantity` and `skuId`, the `erpCode` of the order's line. */
      fields: { fullAddress: string; skuQuantityList: string }
      reply: Reply & { stockStateList?: { skuQuantity: { skuId: string }; areaStockState: number }[] }
    }
  }
}
