/*
 * Describes the boost's requests and replies and adds them to the shared `Calls` interface, keyed
 * by address. Each entry is built with `BoostCall`, which fixes the transport and wraps the
 * payload, so an entry names only its fields and its result.
 */
import type { Reply } from '@/common/calls'
import type { Figure } from '@/common/values/sentValues'

/** A member's packet. Amounts are fen. */
export interface PacketRecord {
  id: Figure
  /** 1: still growing, 3: withdrawn. */
  state?: Figure
  signinDay?: Figure
  helpNumber?: Figure
  initCash?: Figure
  initFudou?: Figure
  /**
   * The cash that can be withdrawn, which has to reach 100, or one yuan.
   */
  cash_amount?: Figure
  isSignin?: boolean
  addTime?: string
  headImgurl?: string
  nickName?: string
}

/** Local times, as YYYY-MM-DD hh:mm:ss. */
export interface CampaignSettings {
  startTime: string
  endTime: string
  withdrawStartTime: string
  withdrawEndTime: string
  msgTemplates?: string[] | null
}

/** `userInfo` is missing until the member has joined. */
export interface CampaignRecord {
  activityInfo: CampaignSettings
  userInfo?: PacketRecord | null
}

/** Fen. */
export interface Growth {
  cashAmount?: Figure
  fudouAmount?: Figure
}

type Profile = { headImgurl: string; nickName: string }
type Member = { openId: string; type: string }
/**
 * "2" is the no: it is sent for a member who does not follow the account.
 */
type YesOrNo = '1' | '2'

/**
 * Both the reply's object and the `data` inside it may be null, so a reader has to check the two
 * layers, as `campaignOf` does.
 */
interface BoostCall<Fields, Payload> {
  via: 'LumoRequest_activity_php'
  fields: Fields
  reply: Reply<{ data?: Payload | null } | null>
}

/**
 * Declaration merging extends the existing interface, so these addresses stand beside those other
 * folders declare.
 */
declare module '@/common/calls' {
  interface Calls {
    'RODUvo/yx/api/RedPacketDilated/index': BoostCall<Member, CampaignRecord>
    'RODUvo/yx/api/RedPacketDilated/show': BoostCall<{ cid: string }, CampaignRecord>
    'RODUvo/yx/api/RedPacketDilated/dilatedList': BoostCall<
      Member & { page: number },
      { list?: { addTime?: string }[] | null; totalCount?: Figure }
    >
    'RODUvo/yx/api/RedPacketDilated/join': BoostCall<
      Member & Profile & { isSubscribed: YesOrNo; isFollow?: YesOrNo },
      unknown
    >
    'RODUvo/yx/api/RedPacketDilated/dilated': BoostCall<
      Profile & { type: 'signin' | 'help'; openId?: string; cid: string },
      Growth
    >
    'RODUvo/yx/index.php/api/RedPacketDilated/withdraw': BoostCall<
      { type: 'cash' | 'fudou'; openId?: string; cid: string },
      { transferedTime?: string }
    >
  }
}
