/*
 * Checks the signatures that `signedFields` makes for six requesters. The set-up fixes all that
 * the expected digests depend on: the clock, the app version, the tokens and the member's id. Each
 * case turns its values into text fields, signs them as a guest or a member, and compares the
 * digest. Some expected digests are literals; the others are hashed here from the full text, so a
 * failing case shows which fields and order were expected. A last test covers the clock offset.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { getGlobalAPP, restartGlobalData } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { settings } from '@settings'
import { requesters, signedFields, type Requester } from './requesters'
import { md5, toFields, type Value } from './signing'

beforeEach(() => {
  // Milliseconds here, whole seconds in the signed texts: 1700000000.
  vi.useFakeTimers({ now: 1_700_000_000_000 })
  localStorage.clear()
  restartGlobalData()
  getGlobalAPP().globalData.showversion = '1.0.0'
  const authorizationCode = '0123456789abcdef0123456789abcdef'
  localStore.setToken({ accessToken: 'AT-1', refreshToken: 'RT-1', authorizationCode, accessToken_time: 1 })
  // The member case passes `M-2` as its `memberId`, and its digest holds only if this stored id
  // takes that place.
  localStore.setLumo_orvell_userInfo({ id: 'M-1' })
})

const { shop, open, php, activity, gateway, poster } = requesters
const card = { mobile: '13800000000', types: 1 }
/**
 * Sorted by field name, so `version` and `version_v1` can simply be appended after `types`. The
 * key comes last and takes no part in the sorting.
 */
const cardText = 'channel=Mobile&clientId=orvell&mobile=13800000000&terminalType=ANDROID&time=1700000000&types=1'
const mobile = { mobile: '13800000000' }

// Digests computed by the shop's server, or the text that it hashes.
it.each<{ call: string; requester: Requester; values: Record<string, Value>; login?: true; signature: string }>([
  { call: 'a guest', requester: shop, values: {}, signature: '12e5e1a23242cebe354c34db7768bb5e' },
  {
    call: 'a list',
    requester: shop,
    values: { singleCodes: ['A1', 'B2'] },
    signature: '7a81702a38b1aaf2fda07091d25086a1',
  },
  {
    call: 'a member, whose id replaces the given one',
    requester: shop,
    values: { figureUpFlag: true, singleCode: 'S654000191586', qty: 1, memberId: 'M-2' },
    login: true,
    signature: '28ee010e2245914537c9e06f086d83ab',
  },
  {
    call: 'a guide binding',
    requester: open,
    values: { guideNo: 'TAG0001', medrauId: 'TAG0001', CurPageName: 'pages/tabBar/homePages' },
    login: true,
    signature: 'c0198e187b0e3fd2ae06ccff2d1cc3bc',
  },
  {
    call: 'a card top-up',
    requester: php,
    values: card,
    login: true,
    signature: md5(`${cardText}&version=300&version_v1=1.0.0&key=${settings.signKeyShop}`),
  },
  {
    call: 'an activity',
    requester: activity,
    values: card,
    login: true,
    signature: md5(`${cardText}&version=3&key=${settings.signKeyActivity}`),
  },
  {
    call: 'the poster list',
    requester: poster,
    values: mobile,
    signature: md5(
      'channel=Mobile&clientId=orvell&mobile=13800000000&quengo_appid=3&t=1700000000&terminalType=ANDROID' +
        `&time=1700000000&version=2&app_key=${settings.signKeyGateway}`,
    ),
  },
  {
    call: 'the gateway, in capitals',
    requester: gateway,
    values: mobile,
    signature: md5(
      'channel=Mobile&clientId=orvell&mobile=13800000000&quengo_appid=3&terminalType=ANDROID' +
        `&time=1700000000&version=3&app_key=${settings.signKeyGateway}`,
    ).toUpperCase(),
  },
])('signs $call', ({ requester, values, login = false, signature }) => {
  // Requesters differ in the name of their signature field, `h` or `sign`, so whichever is present
  // is compared.
  const { h, sign } = signedFields(requester, toFields(values), login) as Record<string, string | undefined>
  expect(h ?? sign).toBe(signature)
})

it('uses the server clock for timestamps', () => {
  // The offset is subtracted from the device's clock: 1700000000 - (-90) = 1700000090.
  getGlobalAPP().globalData.ServerTimestamp = -90
  expect(signedFields(shop, {}, false)).toHaveProperty('t', '1700000090')
})
