declare module '@/common/calls' {
  interface Calls {
    /** 福豆 that an order earns. */
    'PRODUCTTK/single/v2/getCashBackGive': {
      fields: { singleCodes: string; qtys: string | number; paymentFee: string; warehouseId: string }
      reply: Reply<number>
    }
  }
}
