/*
 * Hands the current member over to the customer service chat. The stored mobile number is
 * decrypted first, then the visitor's description is set up, and only then does the chat open.
 * Without a member or a readable number, a message is shown and the way leads home.
 */
import { openHome } from '@/common/links/schemeHandler'
import { encryptionAndDecrypt } from '@/common/member/encryptionAndDecrypt'
import { qiyuKF } from '@/common/member/qiyuKF'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { describeVisitor } from './visitor'

const NO_MEMBER = {
  message: '客服加载失败,请重新尝试！(如多次没有加载成功，请重新重新登录账户!)',
  confirmText: '确定',
  cancelText: '',
}
const NO_NUMBER = { message: '打开客服异常，请稍后再试!!!' }

/** Opens the chat for the member, once. The chat page identifies its visitor by itself. */
export const useHandOff = () =>
  oneAttempt(async ({ whileOpen, leave }) => {
    const member = localStore.getLumo_orvell_userInfo()
    // A failed decryption is treated like a missing number, so both end in the same branch below.
    const mobile =
      member && (await whileOpen(encryptionAndDecrypt.decryptStr(member.mobileNumber).catch(ignoreFailure)))
    if (!member || !mobile) {
      await whileOpen(showPrompt.confirm(member ? NO_NUMBER : NO_MEMBER))
      return leave(openHome)
    }
    getGlobalAPP().globalData.oldUserID = member.id ?? null
    // The description has to be in place before `openKF` runs.
    qiyuKF.pushConfig(describeVisitor(member, mobile))
    return leave(qiyuKF.openKF)
  })
