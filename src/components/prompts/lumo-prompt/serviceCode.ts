import { qrPicture } from '@/common/share/share_url'
import { settings } from '@settings'

/** QR code images for the shop's customer service and VIP account manager in enterprise WeChat, and for its official account. */
export const serviceCode = () => qrPicture(settings.cmsAdminHost, settings.webPages.wecomService)
export const managerCode = () => qrPicture(settings.cmsAdminHost, settings.webPages.wecomManager)
export const followCode = () => qrPicture(settings.cmsAdminHost, settings.webPages.followArticle)
