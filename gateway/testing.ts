import '@/common/member/loginRequest' // completes quiet logins, as in the running client
import type { Path } from '@/common/calls'
import { storeTokens } from '@/common/server/session'
import { getGlobalAPP, restartGlobalData } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { settings } from '@settings'
import { findMember, DEMO_MOBILE, openSession } from './model/member/members'
import { openShop as open, type OpenShop } from './shop'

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
  sessionStorage.clear()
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

export function logIn({ shop }: OpenShop, mobile = DEMO_MOBILE) {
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

/**
 * Holds back only the next call to this path. Await `arrived` before sending the call that is to overtake it: a
 * replacement is looked up when a request arrives, not when it is sent.
 */
export function holdNext(shop: OpenShop, path: Path) {
  const { reply, release } = held()
  const arrived = new Promise<void>((resolve) =>
    shop.reply(path, (call, usual) => {
      shop.reply(path)
      resolve()
      return reply(call, usual)
    }),
  )
  return { arrived, release }
}

/** A replacement response: the usual one, after `change` has altered its `object`, or the whole reply, in place. */
export const changed =
  (change: (object: any, reply: any) => unknown) => async (_: unknown, usual: () => Promise<Response>) => {
    const reply = await (await usual()).json()
    change(reply.object, reply)
    return reply
  }

/** A replacement response: the server does the work, but a gateway timeout arrives instead of its reply. */
export async function lostReply(_: unknown, usual: () => Promise<Response>) {
  await usual()
  return Response.json({ error: 'Gateway Timeout' }, { status: 504 })
}

/** The events that the client has reported, oldest first. */
export const reportedEvents = (shop: OpenShop) =>
  shop.calls('ES/userinfo/insert').map(({ jsonStr }) => JSON.parse(jsonStr!))
