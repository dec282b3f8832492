import type { GroupStatus } from '@/common/campaigns/calls'

// The records that the group pages share. Money is in yuan; pictures are paths below the image root.

/** A campaign. */
export interface GroupConfig {
  configId: string | number
  title: string
  /** "DISABLED" when it has ended. */
  status: string
  endTime: string
  /** Set for a guide's campaign of private squads. */
  initiatorGuiderMobile?: string | null
  bannerUrl?: string | null
}

/** A product in a campaign, with the rules of its groups. The flags are "Y" or "N". */
export interface GroupItemRecord {
  defaultSkuId: string
  /** The members that a group needs. */
  joins: number
  /** 0 when no end is shown. */
  endTime: string | 0
  buyNum: number
  /** The price when it is bought alone. */
  maxPrice: number
  /** The most pieces in one order. */
  maxNum: number
  /** For new customers. */
  isNew?: string | null
  /** Only for followers of the official account, for members with a guide, in the chat groups of `qywxGroupId`. */
  isFollow?: string | null
  isAddQywx?: string | null
  isAddSocietyGroup?: string | null
  qywxGroupId?: string | null
}

/** A variant of an item; its `id` is the `groupItemSkuId` of queries and calls. */
export interface GroupSkuRecord {
  id: string
  groupItemId: string
  singleCode: string
  productTitle: string
  productImg: string
  price: number
  /** As in "颜色:红;尺码:L". */
  salePropsStr?: string | null
}

/** A variant as it is sent: one without a title of its own gets the product's where it arrives. */
export type SentGroupSku = Omit<GroupSkuRecord, 'productTitle'> & { productTitle: string | null }

export interface GroupRecord {
  id: string
  groupItemSkuId: string
  status: GroupStatus
  /** The members that it needs, and those that it has. */
  joins: number
  joinsed: number
  /** When it ends. */
  outTime: string
  /** The head's id, avatar and number. */
  memberId?: string | null
  memberImg?: string | null
  mobileNumber?: string | number | null
  price: number
  maxPrice: number
  productImg: string
  isNew?: string | null
}
