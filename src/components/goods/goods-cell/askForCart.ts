import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'

/** A tap on the cart button of a cell: a guest is told to log in. */
export function askForCart(add: () => void) {
  if (loginRequest.isLogin()) add()
  else showPrompt.LUMOshowToast('您未登录，请登录')
}
