import { verify } from '@/common/member/verify'
import { showPrompt } from '@/common/prompts/showPrompt'
import { settings } from '@settings'

export const BROKEN_ACCOUNT = '账号异常，请重新开启!'

/** The campaign is regional: a member who gives no location is turned away with a toast. */
export const sharesLocation = () =>
  verify.getLocation().then(
    () => true,
    () => {
      showPrompt.LUMOshowToast(`本活动仅限${settings.homeProvince}省用户参与，未授权定位无法参加哦`)
      return false
    },
  )
