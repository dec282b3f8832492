/*
 * Gives the client typed access to its stored values, together with fixed settings and the
 * estimated server time. Reads go through the helpers of `./store` and then through a conversion
 * such as `text`, so that damaged or missing data becomes an empty value instead of an error.
 * Single keys get a getter and a setter from `value`; fields of the token, member and guide
 * records are picked out of the whole record at each call. For the start-up configuration, the
 * copy in memory takes precedence over the stored one.
 */
import { ref } from 'vue'
import { apiBase } from '@/common/values/apiBase'
import { shopDate } from '@/common/values/clock'
import { httpChangeHttps } from '@/common/values/secureAddress'
import { rejectWith } from '@/common/waiting/rejectWith'
import { settings } from '@settings'
import { getGlobalAPP } from './globalData'
import { keys, type StoredKey } from './keys'
import { clear, read, readRecord, remove, write } from './store'

export interface TokenRecord {
  accessToken: string
  authorizationCode: string
  refreshToken: string
  /** When it was stored, in seconds. */
  accessToken_time: number | ''
  /** Created at login and kept by renewals, so that any window can distinguish a new login from a renewal. */
  loginId?: string
}

export interface VipObject {
  [field: string]: unknown
}

/**
 * Nothing checks a stored record against this shape, which is why the getters of single fields
 * pass them through `text`.
 */
export interface MemberRecord {
  id: string
  nickName: string
  imageUrl: string
  /** Encrypted by the server: over 16 characters. */
  mobileNumber: string
  openId: string
  guideNo: string
  medrauId: string
  buyLevel: string
  receiveLevel: string
  orderCount: number
  lastPayTime: string
  orderPayableFee: number
  vipObject: VipObject | null
  memberLevelObject: { levelId: string; totalScore: number } | null
  memberDataObject: Record<string, string> | null
  pushCirUrl: string
  /** Time of the last refresh, in seconds. */
  add_time: number
}

/** Member data besides the server's record; part of it outlives a session. */
export interface OtherInfo {
  orderCount: number
  payMoney: string
  order_number: string
  WeChat_openId: string
  memberId: string
  mobileNumber: string
  unionId: string
  /** Kept for one silent login after a session ended without a logout. */
  reloginToken: string
  developmentMode: unknown
}

export interface GuideState {
  tag: string | null
  typeStr: string
  type: number
}

const emptyToken: TokenRecord = { accessToken: '', authorizationCode: '', refreshToken: '', accessToken_time: '' }

/**
 * Null, objects and arrays become "" like a missing value, while numbers and booleans become text:
 * 0 gives "0".
 */
const text = (value: unknown) => (value === undefined || typeof value === 'object' ? '' : String(value))
/**
 * Fields that the stored record lacks come from `emptyToken`, so they read as "" and not as
 * undefined.
 */
const getToken = (): TokenRecord => ({ ...emptyToken, ...readRecord<TokenRecord>(keys.token) })
const getMember = () => readRecord<MemberRecord>(keys.member)
const getOther = () => readRecord<OtherInfo>(keys.other) ?? {}
const getGuide = () => readRecord<GuideState>('lumo_DG_state')

/**
 * Returns a function, so the record is read anew at each call and not once when `localStore` is
 * created.
 */
const memberText = (field: keyof MemberRecord) => () => text(getMember()?.[field])
const otherText = (field: keyof OtherInfo) => () => text(getOther()[field])

/**
 * Merges the fields into the stored record. Setting the order count, for example, keeps the
 * `reloginToken`.
 */
function setOther(fields: Partial<OtherInfo>) {
  write(keys.other, { ...getOther(), ...fields })
  return 'ok'
}

/** A getter and a setter for one key. A stored value of the wrong type reads as missing. */
const value = <T>(key: StoredKey, understand: (stored: unknown) => T) => ({
  get: () => understand(read(key)),
  set: (next: T) => {
    write(key, next)
    return 'ok'
  },
})
const textValue = (key: StoredKey) => value(key, text)
/**
 * A missing list is "" and not an empty array. Both have length 0, but "" has no array methods
 * such as `map`.
 */
const listValue = <Item>(key: StoredKey) => value(key, (stored): Item[] | '' => (Array.isArray(stored) ? stored : ''))

const receiveLevel = textValue('receiveLevel')
const privacyBox = textValue('privacyBox')
const searchRecord = listValue<string>('lumo_search_record')
const grassSearchRecord = listValue<string>('lumo_search_record_growgrass')
const posterInfo = listValue<any>('lumo_orvell_poster_info')
const payOrderNo = textValue('lumo_orvell_pay_orderNo')
const payUrl = textValue('lumo_orvell_pay_url')
const couponCollectionTime = textValue('coupon_collection_time')
const privateAreaCheck = textValue('privateareaCheckWhite')
const raffleShareImage = textValue('zeroActivity_shareImage')
const templates = listValue<string>('msgTemplates')
const flashList = value('lumo_ms38_mslist', (stored): any => stored)
const flashDetails = value('lumo_ms38_details', (stored): any => stored)
/**
 * A stored 0 comes back as the text "0"; the number 0 means that nothing usable is stored.
 */
const firstScratch = value('firstScratch', (stored): string | number => text(stored) || 0)
const shareTag = textValue('shareTag')

/**
 * Decides whose link gets the credit. An empty tag removes the stored one, and a tag outside 6 to
 * 32 characters is ignored, which leaves an earlier one in place. The answer is "ok" in each case.
 */
function setShareTag(tag: string) {
  const own = text(getGuide()?.tag)
  if (tag && tag === own && own.length > 3) {
    // A member's own link never credits the member.
    if (shareTag.get() === own) remove('shareTag')
  } else if (tag === '') remove('shareTag')
  else if (tag.length >= 6 && tag.length <= 32) shareTag.set(tag)
  return 'ok'
}

/** Only such a member may be offered a guide. */
function isMemberWithoutGuide() {
  const member = getMember()
  // A guide state that is missing or has no `typeStr` counts as an ordinary user.
  const isOrdinary = (getGuide()?.typeStr ?? '普通用户') === '普通用户'
  return !!member?.id && !member.guideNo && !member.medrauId && isOrdinary
}

const isWednesday = () => shopDate().weekday === 3

export const localStore = {
  getStorageSync: read,
  readRecord,
  setStorageSync(key: StoredKey, stored: unknown) {
    write(key, stored)
    return 'ok'
  },
  removeStorageSync: remove,
  clearStorageSync: clear,

  getToken,
  setToken: (token: TokenRecord) => write(keys.token, JSON.stringify(token)),
  // Writes an empty record in place of the old one, which also drops its `loginId`.
  clearToken: () => write(keys.token, JSON.stringify(emptyToken)),
  getAccessToken: () => getToken().accessToken,
  getRefreshToken: () => getToken().refreshToken,

  getLumo_orvell_userInfo(): Partial<MemberRecord> | '' {
    const member = getMember()
    if (!member) return ''
    // A member without a picture gets the shop's share image. The replacement is made in a copy
    // and is not stored.
    return { ...member, imageUrl: httpChangeHttps(member.imageUrl || settings.shareImage) }
  },
  // Replaces the whole record, unlike `setOther`: fields left out of `member` are lost.
  setLumo_orvell_userInfo(member: Partial<MemberRecord>) {
    write(keys.member, JSON.stringify(member))
    return 'ok'
  },
  getMemberID: memberText('id'),
  getNickName: memberText('nickName'),
  getMobileNumber: memberText('mobileNumber'),
  getPayOpenid: memberText('openId'),
  get_buyLevel: memberText('buyLevel'),
  getbuyLevel: memberText('buyLevel'),
  get_lastPayTime: memberText('lastPayTime'),
  getLumo_my_invite_code: memberText('medrauId'),

  getOther,
  setOther,
  getorvell_userInfo_mobileNumber: otherText('mobileNumber'),
  getLUMOopenId: otherText('WeChat_openId'),
  // Anything that is no number counts as 0.
  get_orderCount: () => Number(getOther().orderCount) || 0,
  set_orderCount: (count: number) => setOther({ orderCount: count }),
  getpayMoney: otherText('payMoney'),
  setpayMoney: (money: string) => setOther({ payMoney: money }),
  getorder_number: otherText('order_number'),
  setorder_number: (orderNumber: string) => setOther({ order_number: orderNumber }),
  setDevelopmentMode: (mode: unknown) => setOther({ developmentMode: mode }),

  getLumo_DG_state: (): Partial<GuideState> | '' => getGuide() ?? '',
  setLumo_DG_state(state: Partial<GuideState>) {
    write('lumo_DG_state', state)
    return 'ok'
  },
  getLumo_my_tag: () => text(getGuide()?.tag),
  // `text` turns a null tag into "", so a guide state without a tag gives false.
  get_is_my_tag: () => text(getGuide()?.tag) !== '',
  getShareTag: shareTag.get,
  setShareTag,
  isMemberWithoutGuide,
  /** @deprecated Rejects with `false`. Use `isMemberWithoutGuide`. */
  is_Enterprise_WeChat: async () => isMemberWithoutGuide() || rejectWith(false),

  get_receiveLevel: receiveLevel.get,
  set_receiveLevel: receiveLevel.set,
  /** Reactive: the stored copy serves until this run's start-up configuration arrives. */
  getLumo_appStartDataCache: (): Record<string, any> | '' =>
    getGlobalAPP().globalData.appStartData ?? readRecord('appStartDataCache') ?? '',
  get_privacyBox: privacyBox.get,
  set_privacyBox: privacyBox.set,
  // An emptied list reads as "" too, so callers need only one check for having no searches.
  getLumo_search_record: () => (searchRecord.get().length ? searchRecord.get() : ''),
  setLumo_search_record: searchRecord.set,
  getLumo_search_record_growgrass: () => (grassSearchRecord.get().length ? grassSearchRecord.get() : ''),
  setLumo_search_record_growgrass: grassSearchRecord.set,
  getLumo_orvell_poster_info: posterInfo.get,
  setLumo_orvell_poster_info: posterInfo.set,
  getLumo_orvell_pay_orderNo: payOrderNo.get,
  setLumo_orvell_pay_orderNo: payOrderNo.set,
  getLumo_orvell_pay_url: payUrl.get,
  get_coupon_collection_time: couponCollectionTime.get,
  set_coupon_collection_time: couponCollectionTime.set,
  get_privateareaCheckWhite: privateAreaCheck.get,
  set_privateareaCheckWhite: privateAreaCheck.set,
  get_zeroActivity_shareImage: raffleShareImage.get,
  set_zeroActivity_shareImage: raffleShareImage.set,
  get_msgTemplates: templates.get,
  set_msgTemplates: templates.set,
  getLumo_ms38_mslist: flashList.get,
  setLumo_ms38_mslist: flashList.set,
  getLumo_ms38_details: flashDetails.get,
  setLumo_ms38_details: flashDetails.set,
  // Only a stored boolean `true` counts as on; a missing value is off.
  get_individuation: () => read('individuation') === true,
  set_individuation(isOn: boolean) {
    write('individuation', isOn)
    return 'ok'
  },
  get_firstScratch: firstScratch.get,
  set_firstScratch: firstScratch.set,
  /** Reactive, like `getLumo_appStartDataCache`. */
  getOriginPriceShow() {
    // `??` falls back to the stored copy only if the configuration lacks the field. A `false` or 0
    // from the configuration is an answer and wins.
    const setting = getGlobalAPP().globalData.appStartData?.originPriceShow ?? read('originPriceShow')
    // The setting may be a boolean, a number or text. 0 and `false` become "" through `||`, while
    // the texts "0" and "false" are truthy and have to be listed.
    return !['', '0', 'false'].includes(String(setting || ''))
  },
  // Overwrites both flash sale caches with `false`, which their getters then return unchanged.
  set_null() {
    flashList.set(false)
    flashDetails.set(false)
  },

  getTerminalType: () => settings.terminalType,
  getEnvironment: apiBase,
  geth5path: () => settings.h5Path,
  // Callers rely on the final slash: `share_url` appends the route directly and cuts this root off
  // links.
  getDomainNameAddress: () => settings.h5Path + '/',
  getUrlImage: () => settings.imageRoot,
  getUrlImage_old: () => settings.imageRoot,
  getUrlImage_weixin: () => settings.imageProxyRoot,
  getalicompress: () => '?x-oss-process=style/300X300',
  getShareDefaultImage: () => settings.shareImage,
  getShareDefaultTitle: () => settings.shareTitle,
  getDevelopmentMode: () => settings.isRelease,
  get_topicCode: () => (isWednesday() ? '8781' : '8044'),
  get_Tips_str: () => '抱歉，暂时无法领取',
  get_logIn_share: () => false,
  get_Red_Packet_debug: () => false,
  is_show_38ms: () => true,
  lumo_log: (...texts: unknown[]) => console.log(...texts),
}

/**
 * Only the change of this counter matters, not its value.
 */
const turn = ref(0)

/**
 * The current server time, estimated from the known clock offset. What is computed from it follows when that offset
 * becomes known, and when a countdown ends: a phase needs no state of its own.
 */
export function serverNow() {
  // `Date.now()` is not reactive. Reading the counter makes a computed value depend on it, and
  // without this line `renewServerNow` would have no effect.
  void turn.value
  // The offset is in seconds and the result in milliseconds: a phone 5 seconds ahead gives
  // `Date.now() - 5000`. While the offset is still "", the phone's own time is used.
  return Date.now() - 1000 * (Number(getGlobalAPP().globalData.ServerTimestamp) || 0)
}

/** Has everything that is computed from `serverNow` computed anew. Each `useCountdown` does so at its end. */
export const renewServerNow = () => void turn.value++
