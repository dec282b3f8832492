import { sizedPicture } from '@/common/base/pictureSize'
import { keys } from '@/common/storage/keys'
import type { MemberRecord } from '@/common/storage/localStore'
import { readRecord } from '@/common/storage/store'
import type { Query } from '@/host'
import { settings } from '@settings'
import { preloadPicture } from './preload'
import { requestEarly } from './requestEarly'

/** The product's record and its first picture. */
export async function requestGoodsPage({ code }: Query) {
  if (!code) return
  const memberId = readRecord<MemberRecord>(keys.member)?.id || undefined
  const reply = await requestEarly('PRODUCTTK/single/v1/detail-new', { code: code.toUpperCase(), memberId })
  const picture = reply?.object?.picList?.[0]
  if (picture) preloadPicture(sizedPicture(settings.imageRoot + picture, 750))
}
