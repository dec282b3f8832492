import type { RegionMap } from './address'
import type { AddressFields, RecvAddress } from './deliveryRecords'
import type { IdentityCard, RealName } from './identityRecords'

/** `number` is the ID number with a capital X. */
interface RealNameFields {
  memberId: string
  name: string
  number: string
  defaultStatus: '0' | '1'
}

declare module '@/common/calls' {
  interface Calls {
    'MEMBERTK/address/v1/findAddressList': { fields: {}; reply: Reply<RecvAddress[] | null> }
    'MEMBERTK/address/v1/update': {
      fields: AddressFields & { recvAddressId: string; isDefault: number | string }
      reply: Reply
    }
    'ORDERTK/order/v1/getSelfTakeInfo': {
      /** Product codes joined by ",". */
      fields: { singleCodes: string }
      /** JSON of a list of `SelfTakePoint`. */
      reply: Reply<string>
    }
    'RODUvo/yx/api/QuenJd/stockQuery': {
      via: 'LumoRequest_add_php'
      /** JSON of a list of `quantity` and `skuId`, the `erpCode` of the order's line. */
      fields: { fullAddress: string; skuQuantityList: string }
      reply: Reply & { stockStateList?: { skuQuantity: { skuId: string }; areaStockState: number }[] }
    }

    /** Refused for a member without a real name. */
    'MEMBERTK/realName/v1/isReal': {
      fields: { memberId: string }
      reply: Reply<Pick<RealName, 'realName' | 'realIdcard'>>
    }
    'MEMBERTK/realName/v1/findRealNameList': {
      fields: { memberId: string }
      reply: Reply<{ result: RealName[] | null } | null>
    }
    'MEMBERTK/realName/v1/addRealName': { fields: RealNameFields; reply: Reply }
    'MEMBERTK/realName/v1/updateRealName': { fields: RealNameFields & { realNameId: string }; reply: Reply }
    'MEMBERTK/realName/v1/deleteRealName': { fields: { realNameId: string }; reply: Reply }

    /** Finds the ID card with this number; it is certified once it has both photos. */
    'MEMBERTK/identity/v1/findApproveIdCard': {
      fields: { number: string; memberId: string }
      reply: Reply<Omit<IdentityCard, 'id' | 'status'> | null>
    }
    'MEMBERTK/identity/v1/findList': {
      /** Pages count from 1. */
      fields: { pageSize: number; pageIndex: number }
      reply: Reply<{ result: IdentityCard[] | null } | null>
    }
    /** The photos are the paths returned by their upload. */
    'MEMBERTK/identity/v1/addNew': {
      fields: { name: string; number: string; fontImg: string; backImg: string }
      reply: Reply
    }
    'MEMBERTK/identity/v1/delete': { fields: { id: string }; reply: Reply }

    'SNSTC/sns/address/v1/findProvinceMap': { fields: {}; reply: Reply & { areaList: RegionMap } }
    'SNSTC/sns/address/v1/findCityMap': { fields: { code: string }; reply: Reply & { areaList: RegionMap } }
    'SNSTC/sns/address/v1/findCountyMap': { fields: { code: string }; reply: Reply & { areaList: RegionMap } }
  }
}
