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
  /** The masked `idCard`, for display; added by the client. */
  idNo?: string
}

/** A store where an order can be collected. */
export interface SelfTakePoint {
  selfTakeNo: string
  selfTakeStoreName: string
  selfTakeAddress: string
  selfTakeTel: string
}

/**
 * The fields of a saved address. `areaCode` is the district's code, or that of a city without districts; `idCard` may be
 * empty.
 */
export type AddressFields = Pick<RecvAddress, 'recvLinkman' | 'recvMobile' | 'address' | 'idCard'> & {
  areaCode: string
}
