/** A name under which the member's goods are declared to customs. */
export interface RealName {
  id: string
  realName: string
  realIdcard: string
  /** 1 for the account's default name. */
  defaultStatus: number | string
  /** "1" certified, "2" refused, else not yet looked at. */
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

/** `number` is the ID number with a capital X. */
interface RealNameFields {
  memberId: string
  name: string
  number: string
  defaultStatus: '0' | '1'
}

declare module '@/common/calls' {
  interface Calls {
    /** Refused for a member without a real name. */
    'MEMBERTK/realName/v1/isReal': {
      fields: { memberId: string }
      reply: Reply<Pick<RealName, 'realName' | 'realIdcard'>>
    }
    'MEMBERTK/realName/v1/findRealNameList': {
      fields: { memberId: string }
      reply: Reply<{ result: RealName[] | null } | null>
    }
    'MEMBERTK/realName/v1/addRealName': { fields: RealNameFields; reply: Reply }
    'MEMBERTK/realName/v1/updateRealName': { fields: RealNameFields & { realNameId: string }; reply: Reply }
    'MEMBERTK/realName/v1/deleteRealName': { fields: { realNameId: string }; reply: Reply }

    /** The card with this number, certified when it has both photos. */
    'MEMBERTK/identity/v1/findApproveIdCard': {
      fields: { number: string; memberId: string }
      reply: Reply<Omit<IdentityCard, 'id' | 'status'> | null>
    }
    'MEMBERTK/identity/v1/findList': {
      /** Pages count from 1. */
      fields: { pageSize: number; pageIndex: number }
      reply: Reply<{ result: IdentityCard[] | null } | null>
    }
    /** The photos by the paths that their upload gave. */
    'MEMBERTK/identity/v1/addNew': {
      fields: { name: string; number: string; fontImg: string; backImg: string }
      reply: Reply
    }
    'MEMBERTK/identity/v1/delete': { fields: { id: string }; reply: Reply }
  }
}
