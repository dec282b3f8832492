import type { Reply } from '@/common/calls'
import type { FlashGoods, FlashHours } from '@/common/campaigns/calls'
import type { CouponMap } from '@/common/order/amounts'
import type { SingleConfirm } from '@/common/order/singleOrder'

/** What the detail and each of its variants say about their product. Pictures are paths below the image root. */
export interface FlashProduct {
  singleCode: string
  productTitle: string
  productImg: string
  price: number
  /** The regular price. */
  salePrice: number
  /** The list price, which custom topics show instead. */
  originPrice?: number | null
  /** Such as "颜色:红;尺码:L". */
  salePropsStr?: string | null
  sourceAreaName?: string | null
  sourceAreaImage?: string | null
  brandName?: string | null
  wareName?: string | null
  supplierName?: string | null
  /** Category names from the first level down, joined by ":". */
  categoryPathName?: string | null
}

export interface FlashVariant extends FlashProduct {
  /** The flash SKU id. */
  id: string
  stock: number | null
  /** The cost from which the cash back is computed. */
  adjustCost?: number | null
  isBalance?: number | string | null
  mergeWarehoseName?: string | null
}

export interface FlashDetail extends FlashProduct {
  productCode: string
  categoryPath?: string | null
  /** HTML. */
  detail?: string | null
  /** The JSON text of a list of guarantees. */
  propertyStr?: string | null
  warehouse?: { balanceRatio?: number | string | null } | null
  single?: { miniMumBalance?: number | null; categories?: string | null } | null
  flashTopic?: { title: string } | null
  flashList: Pick<FlashHours, 'startTime' | 'endTime'> | null
  flashItem: Pick<FlashGoods, 'id' | 'defaultSkuId' | 'productTitle' | 'price' | 'salePrice' | 'isNew'> & {
    /** "Y": only for members with a guide, or in the chat groups of `qywxGroupId`. */
    isFollowQYWX?: string | null
    isAddSocietyGroup?: string | null
    qywxGroupId?: string | null
  }
  flashItemSKUList: FlashVariant[] | null
}

interface FlashOrderConfirm extends SingleConfirm {
  flashObject: Pick<FlashProduct, 'productImg' | 'productTitle' | 'salePropsStr' | 'price'> & {
    flashItem?: { isFollow?: string | null } | null
  }
  salesTotalFee: number
  /** The member coupons that apply to the item. */
  couponsmemberMap?: CouponMap
}

type SessionItems = Reply<{ flashList: { itemList: FlashGoods[] | null }[] | null } | null>
type Purchase = { skuId: string; qty: number | string; memberId: string }

declare module '@/common/calls' {
  interface Calls {
    'MS/flash/sku/getDetail': { fields: { id: string }; reply: Reply<FlashDetail | null> }
    /** The minutes by which this member's start is put back. */
    'MS/flash/blacklist/get': { fields: { mobileNumber: string }; reply: Reply<{ delayMinute: number } | null> }
    'MS/flash/dailyspecial/get': { fields: { topicCode: string; listNum: number }; reply: SessionItems }
    /** The one item of the "38" campaign. */
    'MS/flash/topic/getValidItem': { fields: Record<string, never>; reply: SessionItems }
    'MS/flash/competence/add': { fields: { itemId: string; memberId: string }; reply: Reply }

    'ORDERTK/order/flash/verifyConfirm': { fields: Purchase; reply: Reply }
    'ORDERTK/order/flash/confirm': { fields: Purchase; reply: Reply<FlashOrderConfirm | null> }
    'ORDERTK/order/flash/createOrder': {
      /** Also takes the fields that all orders share: see `common/order/fields.ts`. */
      fields: Purchase & {
        paymentFee: string
        payableFee: number
        logisticsFee: string
        couponsBalance: string
        guiderCode?: string
        paths: string
      }
      reply: Reply<string | null>
    }
  }
}
