import { showPrompt } from './showPrompt'

export const OPEN_IN_MINI_PROGRAM = '请在微信小程序上面打开'

/** The answer of a control that works only in the shop's mini program. */
export const pointToMiniProgram = () => showPrompt.LUMOshowToast(OPEN_IN_MINI_PROGRAM)
