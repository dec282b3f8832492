import type { CartWarehouseTotals } from '@/common/goods/cartRecords'
import type { Sent } from '@/common/values/sentValues'

/** An entry of the home tab's title menu. */
export interface TitleMenuEntry {
  title: string
  /** Id of its content page. */
  h5_url: string
  /** Header pictures; only those of the first entry are used. */
  bg_image1: string
  bg_image2: string
  bg_image3: string
  /** Background colour of the floors. */
  bg_color: string
}

declare module '@/common/calls' {
  interface Calls {
    'ORDERTK/cart/v1/deleteCartById': { fields: { cartId: string }; reply: Reply }
    /** Codes and quantities joined by ",", in the same order. */
    'ORDERTK/cart/v1/mktActivityInfoV2': {
      fields: { singleCodes: string; qtys: string }
      reply: Reply<CartWarehouseTotals | null>
    }

    'DEDEDI/api/cms/getNewTitles': { fields: {}; reply: Reply<null> & { navs: TitleMenuEntry[] | null } }

    'MEMBERTK/msg/v1/getUnRead': { fields: { memberId: string }; reply: Reply & { unReadNum: Sent } }
  }
}
