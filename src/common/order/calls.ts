declare module '@/common/calls' {
  interface Calls {
    'PRODUCTTK/wareHouse/v1/single': {
      fields: { relateIds: string }
      reply: Reply<{
        /** How its orders are paid: 0 and 2 to the mainland company, 1 and 3 to that in Hong Kong. */
        countryTypeV2: number | string
        /** 0: the consignee's ID card must be on file. */
        cardno?: number | string | null
        /** 1: the buyer's real name must be on file. */
        isRealName?: number | string | null
        /** 1: there is no minimum payment. */
        isFuliFree?: number | string | null
        /** "1": the address must carry an ID number. */
        serviceType?: number | string | null
      } | null>
    }
    /** 福豆 that an order earns. */
    'PRODUCTTK/single/v2/getCashBackGive': {
      fields: { singleCodes: string; qtys: string | number; paymentFee: string; warehouseId: string }
      reply: Reply<number>
    }
  }
}
