/*
 * Adds the call for recent buyers to the shared `Calls` interface, which types its requests.
 */
import type { Buyer } from '@/components/campaigns/textBarrage/barrage'

declare module '@/common/calls' {
  interface Calls {
    /** The shoppers who ordered last. */
    'ORDERTK/order/v1/getCreateOrderList': { fields: { pageSize: number }; reply: Reply<Buyer[] | null> }
  }
}
