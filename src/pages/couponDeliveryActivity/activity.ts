import type { Reply } from '@/common/calls'
import { RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { pictureAt } from '@/common/values/pictureSize'
import type { Result, ShareSettings } from './calls'

/** The service's own result. Without one it is unknown whether the work was done. */
export function resultOf<Payload extends Result>({ object }: Reply<Payload | null>) {
  if (!object) throw new RequestError('', undefined, 'no answer')
  return { code: String(object.returnCode), record: object }
}

export const artworkOf = (settings: ShareSettings | null | undefined) => ({
  banner: pictureAt(settings?.bannerImg),
  shareTitle: settings?.shareDesc || localStore.getShareDefaultTitle(),
  sharePicture: pictureAt(settings?.shareIcon) || localStore.getShareDefaultImage(),
})

/** The code in the link is remembered for links that lack one. */
export function keepActivityCode(actCode: string | undefined) {
  if (actCode) localStore.setStorageSync('actCode', actCode)
  return actCode || String(localStore.getStorageSync('actCode'))
}
