import type { GoodsSource } from '@/common/goods/goods'

/** A linked picture. */
export interface LinkItem {
  /** A full URL. */
  img_url: string
  app_url: string
  /** Caption or alternative text. */
  title?: string
  name?: string
  /** Slides only: the header colour while this slide shows, such as "#9b4de3". */
  bg_color?: string
  /** In rpx. */
  imageHeight?: number | string
}

/** One session of a flash sale; times are local texts such as "2026-05-01 10:00:00". */
export interface FlashSession {
  startTime: string
  endTime: string
  itemList: FlashItem[] | 'null' | null
}

export interface FlashItem {
  /** Path below the image root. */
  productImg: string
  price: number | string
  orderNum?: number
  categoryPath?: string
}

export interface GroupItem {
  img_url: string
}

interface BargainItem {
  image: string
  sale_price: number | string
}

export interface CampaignGoods {
  img_url: string
  product_name: string
  price: number | string
  sale_price: number | string
  app_url: string
}

/** One entry of the hot goods; `jumpUrl` is a page path. */
export interface HotGoods {
  imgUrl?: string
  jumpUrl: string
  subTitle: string
  products: { img_url: string; androidPrice: number | string }[]
}

/** What `data` of a floor holds, by the floor's kind. */
export interface FloorData {
  bg_carousel: LinkItem[]
  flash: { flashList: FlashSession[] | null }
  group_and_kanjia: {
    groupList: GroupItem[] | null
    kanjiaList: BargainItem[] | null
    group_app_url: string
    kanjia_app_url: string
  }
  flash_and_group: {
    flashList: { flashList: FlashSession[] | null }
    groupList: GroupItem[] | null
    flash_sort: number | string
    group_sort: number | string
    flash_app_url: string
    group_app_url: string
  }
  flip_single_group_product_one: { img_url: string; app_url: string; brand_name: string; salesPrice: number | string }[]
  new_goodstab: { title: string; subtitle: string; special_id: string }[]
  new_like_group_product_one: GoodsSource[]
  new_hot_group_product: GoodsSource[]
  new_like_group_product_two: GoodsSource[]
  new_hot_brand: LinkItem[]
  new_hot_class: LinkItem[]
  new_special_camp: { img_url: string; app_url: string; products: CampaignGoods[] | null }[]
  new_iconbar: LinkItem[]
  new_banner_1image: LinkItem[]
  new_banner_2image: LinkItem[]
  new_carousel: LinkItem[]
  new_more_image: null
  hotcommodity: HotGoods[]
  welfare: null
  new_goodstab_left: {
    /** Class name in the left column. */
    title: string
    subtitle: string
    data_layout: 'one_column' | 'two_column'
    data_type: 'image' | 'goods'
    special_id: string
    /** A category's name, or "新品". */
    interface_url: string
  }[]
  goodthing_default: GoodsSource[]
}

export type FloorKind = keyof FloorData

/** One floor of a content page, as the content service sends it. */
export interface FloorOf<Kind extends FloorKind> {
  template_id: Kind
  title?: string
  title_string?: string
  img_url?: string
  /** In rpx. */
  imageHeight?: number | string
  /** Tap areas of a picture, side by side. */
  protocolList?: { app_url: string }[] | null
  app_url?: string
  background_attribute?: { color_value?: string; bg_color_value?: string; img_url?: string }
  /** The last icon of an icon bar. */
  class_icon?: { img_url: string; app_url: string }
  data: FloorData[Kind]
}

export type CmsFloor = { [Kind in FloorKind]: FloorOf<Kind> }[FloorKind]
