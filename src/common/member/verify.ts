import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { checkMobile } from '@/common/values/checkMobile'
import { DAY } from '@/common/values/clock'
import { changeUrl } from '@/common/values/secureAddress'
import { platform } from '@/platform'
import { settings } from '@settings'
import { encryptionAndDecrypt } from './encryptionAndDecrypt'
import { loginRequest } from './loginRequest'

/** How a member appears to others in a campaign. */
export interface CampaignProfile {
  nickName: string
  avatarUrl: string
  memberId: string
}

const PROFILE = 'LUMO_Activity_UserProfile_Data'
const LOCATION_EXPIRES = 'LUMO_packageRed_address_expiration'
const RISK_LEVEL = 'LUMO_packageRed_safetyLevel_data'

/** A profile once stored stays the same for this member, whatever the account says later. */
async function getUserProfile(): Promise<CampaignProfile> {
  const member = (loginRequest.isLogin() && localStore.getLumo_orvell_userInfo()) || {}
  const memberId = member.id || '游客'
  const stored = localStore.readRecord<CampaignProfile>(PROFILE)
  const isKnown = stored?.memberId === memberId
  const profile = {
    nickName: (isKnown ? stored.nickName : member.nickName) || '匿名',
    avatarUrl: changeUrl(isKnown ? stored.avatarUrl : member.imageUrl) || settings.memberImage,
    memberId,
  }
  if (!isKnown) localStore.setStorageSync(PROFILE, profile)
  return profile
}

/** Rejects without a location, which excludes the member from the campaign. The location is not stored. */
async function getLocation() {
  await platform.location.current()
  localStore.setStorageSync(LOCATION_EXPIRES, Math.floor(Date.now() / 1000) * 1000 + DAY)
}

/** Requests the location again after it was denied. */
async function openSetting() {
  try {
    await getLocation()
  } catch (error) {
    showPrompt.LUMOshowToast('授权失败')
    throw error
  }
  showPrompt.LUMOshowToast('授权成功')
}

/** WeChat's estimate of how likely a member is a fraud, from 0; −1 when there is none. */
async function getUserRiskRank() {
  const stored = localStore.getStorageSync(RISK_LEVEL)
  if (stored !== '' && Number(localStore.getStorageSync(LOCATION_EXPIRES)) > Date.now()) {
    return Number(stored) === 6 ? 0 : Number(stored)
  }
  const openid = localStore.readRecord<{ openid: string }>('openid')?.openid || undefined
  try {
    const { data } = await request.LumoRequest('DEDEDI/Wxapp/getUserRiskRank', { openid, scene: 1 }, { loading: true })
    return data?.errcode === 0 ? data.risk_rank : -1
  } catch (error) {
    ignoreFailure(error)
    return -1
  }
}

/**
 * Resolves when the member follows the shop's official account, else it rejects with the server's refusal or with the
 * reason why the server could not be asked. `refresh` bypasses the server's cache.
 */
async function userIsSubscribe(refresh = false) {
  if (settings.isDebug) return
  const stored = localStore.getMobileNumber()
  const mobile = await encryptionAndDecrypt.decryptStr(stored).catch((error) => {
    // "Try again later" would be no help to a member who has to log in.
    if (failedWith(error, 'no session')) throw error
    ignoreFailure(error)
  })
  if (!mobile) {
    if (stored) loginRequest.findMemberDetail().catch(ignoreFailure)
    throw new RequestError('查询状态失败,请稍后再试！')
  }
  const fields = { mobile, isRefresh: refresh ? ('Y' as const) : undefined }
  await request.LumoRequest('LOGINCOM/wx/userIsSubscribe', fields, { login: true })
}

const meansNotFollowing = ({ returnCode, message }: RequestError) =>
  [-88, -2].includes(Number(returnCode)) || message.includes('未关注')

/** Whether the member follows the shop's official account. Throws for any other failure. Gates use `useMembership`. */
export async function followsOfficialAccount(refresh = false) {
  try {
    await userIsSubscribe(refresh)
    return true
  } catch (error) {
    if (failedWith(error, 'refused') && meansNotFollowing(error)) return false
    throw error
  }
}

export const verify = {
  getUserProfile,
  getLocation,
  openSetting,
  getUserRiskRank,
  userIsSubscribe,
  checkMobile,
  handlerGobackClick: () => schemeHandler.navigateBack(),
}
