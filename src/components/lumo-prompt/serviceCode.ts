import { qrPicture } from '@/common/share_url'
import { settings } from '@settings'

/** Picture of the code that leads to the shop's service account in enterprise WeChat. */
export const serviceCode = () => qrPicture(settings.cmsAdminHost, settings.webPages.wecomService)
