/*
 * Adds the goods, cart, review, question and poster services to the shared `Calls` interface,
 * keyed by address. Each entry pairs the fields that a caller sends with the reply it gets, so the
 * compiler can check both from the address alone. It holds types only: nothing here converts or
 * verifies what a server really sends.
 */
import type { CartWarehouseGroup } from './cartRecords'
import type { ActivitySingleItem, FlashSku, GroupConfig, IntegralItem, SingleDetail, TagImg } from './detailRecords'
import type { AssociatedWord, ListedCategory, GoodsSearchFields, GoodsSearchResult, HotWord } from './listRecords'
import type { ListedQuestion } from './questionAPI'
import type { Review } from './reviewRecords'

/**
 * The imports above make this file a module, so the block extends the existing '@/common/calls'
 * instead of declaring a new one. That is also why `Reply` needs no import here.
 */
declare module '@/common/calls' {
  // Interfaces of one name merge, so an address that is declared twice with different types is a
  // compile error.
  interface Calls {
    'SEARCHHK/search/v2/findListByParamsWap': { fields: GoodsSearchFields; reply: Reply<GoodsSearchResult | null> }
    'SEARCHHK/search/v2/findAssociateKeyWordByAssociateWAP': {
      fields: { searchKey: string; pageSize: number }
      reply: Reply<AssociatedWord[] | null>
    }
    'MARKETINGTK/content/v1/hotword/listV3': {
      fields: {}
      /**
       * Null can occur at two levels, for the whole object and for each of its lists, so a reader
       * must guard both.
       */
      reply: Reply<Record<'hotWordList' | 'hotSortList' | 'hotbrandList', HotWord[] | null> | null>
    }
    'PRODUCTTK/category/v1/findAllShows': { fields: {}; reply: Reply<ListedCategory[] | null> }
    'PRODUCTTK/brand/v1/findInfo': {
      fields: { id: string }
      reply: Reply<{ name: string; engName: string; summary: string; imageWebUrl: string }>
    }

    'PRODUCTTK/single/v1/detail-new': { fields: { code: string; memberId?: string }; reply: Reply<SingleDetail> }
    /** Several codes joined by ",". The success code is 200. */
    'MARKNEW/mark/mkt/activitySingle': {
      fields: { singleCodes: string }
      /**
       * Items carry their own `singleCode`, by which a caller can match them to the codes it asked
       * for.
       */
      reply: Reply<ActivitySingleItem[] | null>
    }
    /** The overlay for a product's first picture. */
    'MARKETINGTK/marketing/v1/findSingleTagImg': {
      fields: { channel: 'Mobile'; singleCode: string }
      reply: Reply<TagImg | null>
    }
    'RODUvo/yx/api/External/newCalculateRebate': {
      fields: {
        supplier_id?: string
        warehouse_code?: string
        single_code: string
        mobile_number: string
        /**
         * A text, unlike the two prices below, so a numeric price has to be converted first.
         */
        sales_price: string
        origin_price: number
        adjust_price: number
        channel: 'miniprogram'
      }
      /** Yuan. */
      reply: Reply<number | string | null>
    }
    'MARKETINGTK/group/findGroupListForConfigId': {
      fields: { singleCode: string }
      /**
       * The list comes either bare or under `result`, and may be null in both forms. Tell them
       * apart with `Array.isArray` before reading.
       */
      reply: Reply<GroupConfig[] | { result: GroupConfig[] | null } | null>
    }
    'MS/flash/sku/getDetailByFlashId': {
      fields: { singleCode: string }
      reply: Reply<{ itemList: FlashSku[] | null } | null>
    }
    'MS/flash/integral/get': { fields: { singleCode: string }; reply: Reply<IntegralItem[] | null> }

    /** Requests a back-in-stock notice. -101204: already requested. */
    'MEMBERTK/need/v1/add': {
      fields: {
        singleCode: string
        singleTitle?: string
        memberId?: string
        memberPhone?: string
        memberName?: string
      }
      reply: Reply
    }
    'MEMBERTK/collect/v1/isCollect': { fields: { singleCode: string }; reply: Reply<boolean> }
    'MEMBERTK/collect/v1/add': {
      /**
       * The type admits just the word 'accessToken' for `inserter`; it is sent literally, not
       * replaced by a token's value.
       */
      fields: { singleCode: string; productCode?: string; inserter: 'accessToken' }
      reply: Reply
    }
    'MEMBERTK/collect/v1/delete': { fields: { singleCode: string; operatorName: 'accessToken' }; reply: Reply }

    'PRODUCT/supplier/v1/findAptitude': {
      fields: { code: string }
      reply: Reply<{ imageList: string[] | null } | null>
    }
    /** Refuses members who may not see the material for guides. */
    'GROWGRASS/recommend/privatearea/v1/checkWhite': { fields: { memberId?: string }; reply: Reply }
    /** Material about a product or one variant. */
    'GROWGRASS/recommend/privatearea/v1/findList': {
      /**
       * Both codes are optional to the compiler, so a call that names neither still compiles.
       */
      fields: { pageNum: number; pageSize: number; memberId?: string; tCode?: string; sCode?: string }
      /**
       * The rows stand beside `returnCode` in the reply itself, not under `object` as with
       * `Reply<...>`.
       */
      reply: Reply & {
        cbls:
          | {
              id: string
              /** Coded text. */
              title: string
              createdDate: string
              isEdit: string
              sCode?: string | null
              tCode?: string | null
            }[]
          | null
        totalsNum: number
        isEdit: string
      }
    }

    'DEDEDI/api/sharePoster/getMyPosterList': {
      /**
       * Ties the address to this request method instead of the `LumoRequest` that the cart calls
       * use.
       */
      via: 'LumoRequest_LUMOGAPI_php_two'
      fields: { mobile: string; page?: number; rows?: number }
      reply: Reply & {
        /**
         * `poster_id` may be a number or a text, so bring ids to one form before comparing them
         * with `===`.
         */
        data: { poster_id: string | number; poster_name: string; poster_number: string; is_edit: string }[] | null
      }
    }
    'DEDEDI/api/sharePoster/addPosterContent': {
      via: 'LumoRequest_LUMOGAPI_php_two'
      /** `gather`: JSON of `PosterGoods`. */
      fields: { mobile: string; gather: string; id: string }
      reply: Reply
    }

    'ORDERTK/comments/v1/findByProductCode': {
      fields: {
        productCode: string
        /** From 1. */
        pageNo: number
        pageSize: number
        hasImage?: boolean
        /** 1 best, 2 good, 3 bad. */
        level?: number
      }
      /**
       * The whole result may be null, and so may the list inside it while the counts are present.
       */
      reply: Reply<{
        result: Review[] | null
        totalCount: number
        /** Some reviews are featured on the product page. */
        commentisTop?: boolean
        best: number
        good: number
        bad: number
        hasImageCount: number
        /**
         * May be missing, a number or a text, so convert it before calculating.
         */
        bestPercent?: number | string
      } | null>
    }

    'ORDERTK/cart/v1/findCartsV2': { fields: { allChannel: 'Y' }; reply: Reply<CartWarehouseGroup[] | null> }
    'ORDERTK/cart/v1/saveOrUpdateCart': {
      fields: {
        singleCode: string
        /** Adds to the line's quantity; false sets it. */
        figureUpFlag: boolean
        /**
         * With a line of 2 pieces, a `qty` of 1 makes 3 if `figureUpFlag` is true and 1 if it is
         * false.
         */
        qty: number
        /** JSON of the page that sold it. */
        thirdPartyInfo?: string
        /**
         * `attribution` in addToCart.ts builds this together with `thirdPartyInfo`; spread its
         * result so that the two describe the same page.
         */
        paths?: string
      }
      reply: Reply
    }
    'ORDERTK/cart/v1/batchSaveCarts': {
      fields: {
        /**
         * One flag, one `thirdPartyInfo` and one `paths` cover the whole batch, whereas codes and
         * quantities are several values in one text each. Unlike in the single call, the
         * attribution is required.
         */
        figureUpFlag: boolean
        singleCodes: string
        qtys: string
        thirdPartyInfo: string
        paths: string
        memberId: string
      }
      reply: Reply
    }

    'MARKETINGTK/qa/questions/v1/getByScode': {
      /**
       * The page number is `currentPage` here, but `pageNo` for reviews, `pageNum` for the guides'
       * material and `page` for posters, so paging fields can't be copied between these calls.
       */
      fields: { scode: string; currentPage: number; pageSize: number; memberId?: string }
      reply: Reply<ListedQuestion[] | null>
    }
    'MARKETINGTK/qa/questions/v1/getByMemberId': {
      fields: { currentPage: number; pageSize: number }
      reply: Reply<ListedQuestion[] | null>
    }
    'MARKETINGTK/qa/questions/v1/addQuestion': {
      fields: { scode: string; headImg: string; question: string }
      reply: Reply
    }
    'MARKETINGTK/qa/questions/v1/addAnswers': {
      fields: { queId: string; headImg: string; answerText: string }
      reply: Reply
    }
  }
}
