import { qrPicture } from '@/common/share/share_url'
import { settings } from '@settings'

/** Pictures of codes: to the shop's service account in enterprise WeChat, and to its official account. */
export const serviceCode = () => qrPicture(settings.cmsAdminHost, settings.webPages.wecomService)
export const followCode = () => qrPicture(settings.cmsAdminHost, settings.webPages.followArticle)
