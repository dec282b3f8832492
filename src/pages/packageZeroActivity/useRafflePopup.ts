import { reactive } from 'vue'
import { openHome, schemeHandler } from '@/common/links/schemeHandler'
import { NotFoundError } from '@/common/page/loadState'
import { failedWith } from '@/common/server/request'
import { writeQuery } from '@/host'
import { settings } from '@settings'
import { raffleLinks } from './links'
import { POPUP, type PopupEvent, type PopupType } from './popups'

export const ENDED = '活动已结束'

type Call = 'load' | 'detail' | 'join' | 'help'
type Refusal = [fragment: string, type: PopupType, message?: string]

const ownInvitation: Refusal = ['您不能给自己助力哦', POPUP.ownInvitation]
const closed: Refusal[] = [
  [ENDED, POPUP.closed, '活动已经结束了哦!'],
  ['活动未开始', POPUP.closed, '活动暂未开始哦!'],
]

/**
 * The refusals of each call that have a pop-up. The service has no codes for them: the first fragment that its message
 * contains decides.
 */
const REFUSALS: Record<Call, Refusal[]> = {
  load: closed,
  detail: [ownInvitation, ...closed],
  join: [['抽奖机会已用完!', POPUP.noEntriesLeft]],
  help: [ownInvitation, ['助力次数已经用完了', POPUP.noHelpsLeft], ['商品已开奖', POPUP.drawn], ...closed],
}

type Actions = Partial<Record<PopupEvent, () => unknown>>

/**
 * The state of a page's pop-up, and what its buttons do unless `ownActions` says otherwise.
 *
 *     <ZeroActivityPopup v-bind="popup.state" v-on="popup.listeners" />
 */
export function useRafflePopup(activityId: string, ownActions: Actions = {}) {
  const state = reactive({ show: false, type: POPUP.closed as PopupType, message: '', goodsPic: '' })
  const links = raffleLinks(activityId)

  const actions: Actions = {
    onClickClose: () => {},
    onClickStop: openHome,
    onClickGoToWxGZH: () =>
      schemeHandler.gotoPage(`/pages/webView/homeWebView?${writeQuery({ url: settings.webPages.followArticle })}`),
    onClickGoToIndex: links.home,
    onClickGoToOrder: links.records,
    ...ownActions,
  }

  const hideBefore = (action: () => unknown) => () => {
    state.show = false
    action()
  }
  const listeners = Object.fromEntries(Object.entries(actions).map(([event, action]) => [event, hideBefore(action)]))

  function show(type: PopupType, message = '', goodsPic = '') {
    Object.assign(state, { show: true, type, message, goodsPic })
  }

  /** Returns whether the refusal has a pop-up. */
  function showRefusal(error: unknown, call: Call) {
    const found = failedWith(error, 'refused') && REFUSALS[call].find(([fragment]) => error.message.includes(fragment))
    if (found) show(found[1], found[2])
    return !!found
  }

  /** For the `catch` of a load: a refusal with a pop-up is final, so the box behind it offers no retry. */
  function failLoad(error: Error, call: Call = 'load'): never {
    throw showRefusal(error, call) ? Object.assign(new NotFoundError(error.message), { wasShown: true }) : error
  }

  return { state, listeners, show, showRefusal, failLoad }
}

export type RafflePopup = ReturnType<typeof useRafflePopup>
