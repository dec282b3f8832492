/** The lists are codes joined by ",". */
export interface OldCustomerConfiguration {
  /** The batches to claim. */
  couponsBatchCode?: string | null
  /** The batch that prices the products of each section. */
  deductCouponsOne?: string | null
  deductCouponsTwo?: string | null
  /** The products of each section. */
  welfareOne?: string | null
  welfareTwo?: string | null
}

declare module '@/common/calls' {
  interface Calls {
    'MARKNEW/mark/cms/oldManConf': { fields: {}; reply: Reply<OldCustomerConfiguration | null> }
  }
}
