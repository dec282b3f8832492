export interface GoodsPageConfig {
  title?: string | null
  /** The share picture: an address without its scheme. */
  show_image_show?: string | null
  /** Codes joined by ",". */
  goods_ids?: string | null
}

declare module '@/common/calls' {
  interface Calls {
    /** A page of products that the operators configure. Its `id` stands in the address. */
    'DEDEDI/api/Activity/index': {
      fields: Record<never, never>
      reply: { returnCode: string; data?: GoodsPageConfig | null }
    }
  }
}
