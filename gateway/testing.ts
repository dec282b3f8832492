import '@/common/member/loginRequest' // completes quiet logins, as in the running client
import { storeTokens } from '@/common/server/session'
import { getGlobalAPP, restartGlobalData } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { settings } from '@settings'
import { findMember, DEMO_MOBILE, openSession } from './model/members'
import { openShop as open } from './shop'

export { Refusal } from './kit'
export { after, noNetwork, type OpenShop } from './shop'

const realFetch = globalThis.fetch

interface Options {
  /** The shop's initial time, such as "2026-05-01 10:00:00". Defaults to the device's time. */
  now?: string
  /** Nobody is logged in. */
  guest?: boolean
  /** Who is logged in; the demo member unless given. */
  mobile?: string
}

/** Starts a new shop that answers this process's requests, and clears the client's stored state. */
export function openShop({ now, guest = false, mobile = DEMO_MOBILE }: Options = {}) {
  const shop = open({ now })
  localStorage.clear()
  restartGlobalData()
  getGlobalAPP().globalData.ServerTimestamp = Math.round((Date.now() - shop.now()) / 1000)

  globalThis.fetch = (input, init) => {
    const sent = String(input instanceof Request ? input.url : input)
    const address = sent.replace(settings.payHost, settings.apiHost)
    return address.startsWith(settings.apiHost) ? shop.fetch(new Request(address, init)) : realFetch(input, init)
  }
  if (!guest) logIn(shop, mobile)
  return shop
}

export function logIn({ shop }: ReturnType<typeof open>, mobile = DEMO_MOBILE) {
  const member = findMember(shop, mobile)!
  storeTokens(openSession(shop, member))
  localStore.setLumo_orvell_userInfo({
    id: member.id,
    nickName: member.nickName,
    imageUrl: member.imageUrl,
    mobileNumber: member.encryptedMobile,
    openId: member.openId,
    buyLevel: member.buyLevel,
    receiveLevel: member.receiveLevel,
    vipObject: member.vipObject,
    add_time: Math.floor(Date.now() / 1000),
  })
  localStore.setOther({ memberId: member.id, mobileNumber: member.encryptedMobile, orderCount: member.orderCount })
  return member
}

/**
 * A replacement response: the usual one, held until the test releases it. `const late = held(); shop.reply(path,
 * late.reply); late.release()`
 */
export function held() {
  let release = () => {}
  const wait = new Promise<void>((resolve) => {
    release = resolve
  })
  return {
    release: () => release(),
    reply: async (_: unknown, usual: () => Promise<Response>) => {
      await wait
      return usual()
    },
  }
}

/** A replacement response: the usual one, after `change` has altered its `object` in place. */
export const changed = (change: (object: any) => unknown) => async (_: unknown, usual: () => Promise<Response>) => {
  const reply = await (await usual()).json()
  change(reply.object)
  return reply
}
