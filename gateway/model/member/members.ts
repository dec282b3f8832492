/*
 * Keeps a shop's members and their login sessions in two maps, members by id and sessions by
 * access token. The `memberBy...` lookups turn an id, a phone number or an `openId` into the
 * stored member object, or throw a refusal. Opening a session ties that object to fresh random
 * tokens. Because a session holds the member itself and not a copy, closing an account can find
 * its sessions by object identity.
 */
import { bytesToHex, randomBytes } from '@noble/hashes/utils.js'
import { md5, Refusal, slice, type Member, type Shop } from '../../kit'
import { HOUR } from '../../time'

export type { Member }

interface Session {
  member: Member
  accessToken: string
  refreshToken: string
  authorizationCode: string
  expiresAt: number
}

const TOKEN_LIFE = 2 * HOUR

/** The digest of the demo members' password and pay password. */
export const DEMO_PASSWORD = md5('123456')

/** Deterministic for a number, longer than 16 characters, and with "+" and "/" like the real value. */
const encrypt = (mobile: string) => 'Qm+' + btoa(mobile).replace(/=+$/, '') + '/e7A=='

/**
 * The default id joins the last four digits and the first seven, so 13800138000 becomes
 * "M-80001380013" and different 11-digit numbers get different ids. `fields` is spread last and
 * overrides any default, but the values derived from the number still come from the `mobile`
 * argument.
 */
export const newMember = (mobile: string, fields: Partial<Member> = {}): Member => ({
  id: `M-${mobile.slice(-4)}${mobile.slice(0, 7)}`,
  mobile,
  encryptedMobile: encrypt(mobile),
  password: '',
  nickName: `禾友${mobile.slice(-4)}`,
  imageUrl: '/pic/avatar/panda.webp',
  openId: `o-${mobile}`,
  unionId: `u-${mobile}`,
  guideNo: '',
  tag: '',
  guideType: '普通用户',
  buyLevel: '20',
  receiveLevel: '1',
  orderCount: 0,
  lastPayTime: '',
  orderPayableFee: 0,
  vipObject: null,
  ...fields,
})

export const DEMO_MOBILE = '13800138000'

export const members = slice(() => {
  const all = [
    newMember(DEMO_MOBILE, {
      id: 'M-1',
      password: DEMO_PASSWORD,
      nickName: '小禾爱囤货',
      imageUrl: '/pic/avatar/fox.webp',
      tag: 'HL8K26',
      guideType: '全民分销',
      receiveLevel: '1,3',
      orderCount: 12,
      lastPayTime: '2026-04-18 10:00:00',
      orderPayableFee: 2000,
    }),
    newMember('13800138001', {
      id: 'M-2',
      password: DEMO_PASSWORD,
      nickName: '栖町店员小岚',
      imageUrl: '/pic/avatar/koala.webp',
      tag: 'LD6T01',
      guideType: '线下门店',
      buyLevel: '55',
      orderCount: 3,
      vipObject: { inserter: '会员开通', isInviteForderTask: 'N', inviteForderTaskEndtime: '' },
    }),
    newMember('13800138500', {
      id: 'M-500',
      password: DEMO_PASSWORD,
      nickName: '好久不见的老禾',
      imageUrl: '/pic/avatar/bear.webp',
      buyLevel: '500',
      orderCount: 5,
    }),
  ]
  // The key is a copy of `member.id`, and closeAccount deletes by that field, so an id must not
  // change once the member is in the map.
  return new Map(all.map((member) => [member.id, member]))
})

const sessions = slice(() => new Map<string, Session>())

/** By the plain or the encrypted number. */
export const findMember = (shop: Shop, mobile: string | undefined) =>
  [...members(shop).values()].find((member) => member.mobile === mobile || member.encryptedMobile === mobile)

// Services that get no session name the member in a field: by id, by phone number or by `openId`.

export function memberById(shop: Shop, id: string | undefined) {
  const member = members(shop).get(id ?? '')
  if (!member) throw new Refusal('请先登录')
  return member
}

/**
 * An undefined number matches nobody, since both compared fields are strings, and is refused like
 * an unknown one.
 */
export function memberByMobile(shop: Shop, mobile: string | undefined) {
  const member = findMember(shop, mobile)
  if (!member) throw new Refusal('用户不存在')
  return member
}

export function memberByOpenId(shop: Shop, openId: string | undefined) {
  const member = [...members(shop).values()].find((one) => one.openId === openId)
  if (!member) throw new Refusal('用户不存在')
  return member
}

export const isEmployee = (member: Member | undefined) => member?.guideType === '线下门店'

/** A phone number as other members see it. */
export const maskedMobile = (mobile: string) => `${mobile.slice(0, 3)}****${mobile.slice(-4)}`

/**
 * `length` counts hex characters and must be even, as one byte gives two: 24 characters take 12
 * random bytes.
 */
const randomHex = (length: number) => bytesToHex(randomBytes(length / 2))

/**
 * A member may have several sessions at once, because opening one leaves the earlier ones in the
 * map.
 */
export function openSession(shop: Shop, member: Member): Session {
  const session = {
    member,
    accessToken: `AT-${randomHex(24)}`,
    refreshToken: `RT-${randomHex(24)}`,
    authorizationCode: randomHex(32),
    expiresAt: shop.now() + TOKEN_LIFE,
  }
  sessions(shop).set(session.accessToken, session)
  return session
}

export const sessionOf = (shop: Shop, accessToken: string | undefined) =>
  accessToken ? sessions(shop).get(accessToken) : undefined

/**
 * The map is keyed by access token, so a refresh token has to be searched for among the values.
 */
export const sessionByRefreshToken = (shop: Shop, refreshToken: string) =>
  [...sessions(shop).values()].find((session) => session.refreshToken === refreshToken)

export const closeSession = (shop: Shop, session: Session) => void sessions(shop).delete(session.accessToken)

/**
 * Pass the stored object, not a copy of it: sessions are matched with `===`, and a copy would
 * leave them open.
 */
export function closeAccount(shop: Shop, member: Member) {
  members(shop).delete(member.id)
  for (const session of [...sessions(shop).values()]) if (session.member === member) closeSession(shop, session)
}

/** The stand-in sends no SMS: the code is always the same. */
export const SMS_CODE = '123456'
