import type { AddressFields } from '@/common/delivery/deliveryRecords'

/** What the address service extracts from a pasted text. Parts that it cannot find are missing. */
export interface ExpressExtract {
  prov?: string
  city?: string
  district?: string
  town?: string
  addr_info?: string
  /** The consignee's name. */
  per?: string
  tel?: string
}

declare module '@/common/calls' {
  interface Calls {
    /** Returns the new address's id. */
    'MEMBERTK/address/v1/add': { fields: AddressFields; reply: Reply<string> }
    'MEMBERTK/address/v1/delete': { fields: { recvAddressId: string }; reply: Reply }
    'MEMBERTK/address/v1/editDefault': { fields: { recvAddressId: string }; reply: Reply }
    'ESHK/api/services/addrp/getExtractExpress': {
      via: 'jsonRequest'
      fields: { text: string }
      /** "OK": there is a result. */
      reply: DataReply<{ status: string; express_extract?: ExpressExtract }>
    }
    'ESHK/api/services/addrp/getAddressSearch': {
      via: 'jsonRequest'
      fields: { text: string; defaultProvince: string; defaultCity: string; defaultDistrict: string }
      /** Province, city, district and the rest, separated by spaces. */
      reply: DataReply<{ status: string; address_search?: { std_addr: string }[] }>
    }
  }
}
