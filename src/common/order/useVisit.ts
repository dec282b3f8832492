import { offerWayBack } from '@/common/links/offerWayBack'
import { useMembersOnly } from '@/common/page/membersOnly'

/** A guest is taken to the login page, or sent back by a dialog where every opener has asked for the login already. */
export type GuestRule = 'log in' | 'send back'

const sendBack = () => offerWayBack({ title: '请先登陆4', message: '点击确定返回' })

/** Runs `show` at each show of an order page with a session. Returns whether the visitor is a guest. */
export const useVisit = (show: () => unknown, guests: GuestRule = 'log in') =>
  useMembersOnly(show, guests === 'send back' ? sendBack : undefined)
