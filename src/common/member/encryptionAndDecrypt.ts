import { request, RequestError } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { settings } from '@settings'

/** Plain mobile numbers and invite codes are short; anything longer is encrypted. */
const PLAIN_LENGTH = 16

/** Decrypts a mobile number or invite code through the server. */
async function decryptStr(stored: string | null | undefined): Promise<string> {
  if (!stored || stored.length <= PLAIN_LENGTH) return stored ?? ''
  const { globalData } = getGlobalAPP()
  const isOwn = () => stored === localStore.getMobileNumber()
  if (globalData.decryptPhoneNumber && isOwn()) return globalData.decryptPhoneNumber
  const fields = {
    mid: stored,
    account: settings.frontEndLabel,
    sysSource: '栖町app',
    findMobileRemark: '解密',
  }
  const reply = await request.LumoRequest('MEMBERTK/member/v1/findMemberMobile', fields, { login: true })
  const mobile = reply.object?.[0]?.mobile
  if (!mobile) throw new RequestError(reply.message, reply)
  // Checked again: the member may have logged out meanwhile.
  if (isOwn()) globalData.decryptPhoneNumber = mobile
  return mobile
}

/** The member's mobile number in plain digits; empty without one. */
export const ownMobile = () => decryptStr(localStore.getMobileNumber())

export const encryptionAndDecrypt = { decryptStr }
