/*
 * Checks which pop-up a refused call gets, without a page or a server. The same message may have a
 * pop-up for one call and none for another.
 */
import { expect, it } from 'vitest'
import { RequestError } from '@/common/server/request'
import { POPUP } from './popups'
import { useRafflePopup } from './useRafflePopup'

// `undefined` stands for no pop-up: an ended raffle has one for `load` but none for `join`. The
// last row contains two known fragments, and the earlier one in the list decides.
it.each([
  { call: 'load', message: '活动未开始', type: POPUP.closed },
  { call: 'load', message: '该期商品已开奖', type: undefined },
  { call: 'detail', message: '您不能给自己助力哦', type: POPUP.ownInvitation },
  { call: 'join', message: '抽奖机会已用完!', type: POPUP.noEntriesLeft },
  { call: 'join', message: '活动已结束', type: undefined },
  { call: 'help', message: '活动已结束，商品已开奖', type: POPUP.drawn },
] as const)('answers a $call refused with "$message" by the pop-up $type', ({ call, message, type }) => {
  const { state, showRefusal } = useRafflePopup('10')
  expect(showRefusal(new RequestError(message), call)).toBe(type !== undefined)
  expect(state.show ? state.type : undefined).toBe(type)
})
