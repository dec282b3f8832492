/*
 * Requests a campaign's configuration ahead of the app and preloads the first pictures found in
 * its blocks, in page order. A failed or empty reply preloads nothing.
 */
import { campaignCall } from '@/common/campaigns/campaignCall'
import type { CampaignPage } from '@/common/campaigns/campaignPage'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'
import type { Query } from '@/host'
import { preloadPicture } from './preload'
import { requestEarly } from './requestEarly'

/** About one screen. */
const PICTURES = 9

/** The configuration, then its first pictures. */
export async function requestCampaign({ pageId, cache }: Query) {
  if (!pageId) return
  const page: CampaignPage | null | undefined = (await requestEarly(...campaignCall(pageId, cache)))?.object?.data
  const entries = listOf(page?.list).flatMap((block) => listOf(block?.value))
  // Entries without a picture vanish before the cut, so they don't use up the limit.
  const pictures = entries.flatMap((entry) => entry?.image_url || []).slice(0, PICTURES)
  pictures.map(changeUrl).forEach(preloadPicture)
}
