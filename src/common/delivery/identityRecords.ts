/** A name under which the member's goods are declared to customs. */
export interface RealName {
  id: string
  realName: string
  realIdcard: string
  /** 1 for the account's default name. */
  defaultStatus: number | string
  /** "1" certified, "2" refused, otherwise not reviewed yet. */
  certification: string | null
}

/** A consignee's identity card with both photos. */
export interface IdentityCard {
  id: string
  name: string
  number: string
  fontImgUrl: string
  backImgUrl: string
  /** "2" means certified. */
  status: string
}
