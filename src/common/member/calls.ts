/*
 * Adds the member services to the shared Calls interface, keyed by path, with the fields each one
 * takes and the reply it gives. Request helpers derive their parameter and result types from these
 * entries, so a change here shows up as type errors at the callers. It holds types alone and has
 * no effect at run time.
 */
import type { GuideState, MemberRecord, VipObject } from '@/common/storage/localStore'
import type { AnnualReport, GuideCheck } from './LogonWithoutPassword'
import type { VipTask } from './memberAPI'

declare module '@/common/calls' {
  // Merges with the interface of that module instead of replacing it. Reply and DataReply resolve
  // there too, which is why they aren't imported.
  interface Calls {
    'ESHK/api/services/check/hasQyGuide': {
      /**
       * Lets the path through PathVia<'jsonRequest'>, the constraint on ask in
       * LogonWithoutPassword. Without it the call there wouldn't compile.
       */
      via: 'jsonRequest'
      /**
       * The spelling differs between services: MEMBER_ID here, member_id or user_id below. The
       * names are sent as they stand.
       */
      fields: { token: string; MEMBER_ID: string }
      reply: DataReply<GuideCheck>
    }
    /** "0": the member has not added the shop's enterprise WeChat. */
    'ESHK/api/services/scrm/userHasWeCom': {
      via: 'jsonRequest'
      fields: { member_id: string }
      reply: DataReply<{ type_we_com: string }>
    }
    'ESHK/api/services/scrm/existWeCom': {
      via: 'jsonRequest'
      fields: { member_id: string }
      /**
       * With null, has_wechat is read as undefined and becomes NaN, so userHasWeCom_three rejects
       * as it does for 0.
       */
      reply: DataReply<{ has_wechat: number } | null>
    }
    'ESHK/api/services/user/hotGoods': {
      via: 'jsonRequest'
      fields: { user_id: string; user_group_id: string; pay_time: string; limit: number }
      reply: DataReply<string[]>
    }
    'ESHK/api/services/user/activeUserLogList': {
      via: 'jsonRequest'
      fields: { member_id: string; actionName: string; query_time: string; field_name: string }
      /**
       * title carries the value of the field asked for in field_name; with singleCode_var that is
       * a product code.
       */
      reply: DataReply<{ title: string }[]>
    }
    'ESHK/api/services/annualAccount/getReport': {
      via: 'jsonRequest'
      fields: { token: string }
      reply: DataReply<AnnualReport | null>
    }
    'ESHK/api/services/generate/slink': {
      via: 'jsonRequest'
      fields: { url: string; action_type: 'POST' }
      /**
       * post_slink treats null and an empty short_link alike and throws a RequestError.
       */
      reply: DataReply<{ short_link: string } | null>
    }

    'MEMBERTK/member/v1/findMemberMobile': {
      /**
       * mid takes the encrypted number itself, not a member id.
       */
      fields: { mid: string; account: string; sysSource: string; findMobileRemark: string }
      /**
       * decryptStr uses the first entry, and rejects with the reply's message if there is none or
       * its mobile is empty.
       */
      reply: Reply<{ mobile: string }[]>
    }

    'MEMBERTK/member/v1/findMemberDetailV3': { fields: {}; reply: Reply<MemberRecord> }
    'MEMBERTK/member/v1/saveMemberData': { fields: Record<string, string | undefined>; reply: Reply }
    'MARKNEW/mark/coupons/initMemberCoupons': { fields: { memberId: string }; reply: Reply }
    'DGApi/External/tagSystemStorager': { via: 'GET'; fields: { guider: string }; reply: Reply<GuideState> }

    'MEMBERTK/vip/v1/qualification': { fields: {}; reply: Reply<{ success: boolean }> }
    'MEMBERTK/vip/v1/task': { fields: {}; reply: Reply<VipTask> }
    'MEMBERTK/vip/v1/openTask': { fields: {}; reply: Reply<VipObject> }
    'MEMBERTK/vip/v1/upVip': { fields: { tag?: string }; reply: Reply<VipObject> }
    'MEMBERTK/vip/v1/transfers': {
      fields: { confId?: string }
      /** `sendDesc` tells why nothing was paid out. */
      reply: Reply<{ processStatus: 'Y' | 'N'; sendDesc: string }>
    }

    'SNSTC/sns/message/v1/saveMsgTempletUser': {
      fields: { templetIds: string[]; remark: string; openId?: string }
      reply: Reply
    }
    'SNSTC/sns/message/v1/countMsgTempletUser': { fields: { msgChannel: string; openId?: string }; reply: Reply }

    /** Refuses a member who doesn't follow the official account. */
    'LOGINCOM/wx/userIsSubscribe': { fields: { mobile: string; isRefresh?: 'Y' }; reply: Reply }
    'DEDEDI/Wxapp/getUserRiskRank': {
      fields: { openid?: string; scene: number }
      /**
       * data is optional and comes on top of the usual reply, so callers have to check for it
       * before reading risk_rank.
       */
      reply: Reply & { data?: { errcode: number; risk_rank: number } }
    }
  }
}
