import type { SharedPage } from '@/common/share/useShare'
import { localStore } from '@/common/storage/localStore'

/** The texts with which a page of products is shared as a link. */
export const longPosterCard = { title: '甄选优品', summary: '大牌钜惠 低至3折！' }

/** The card of such a page; `query` is its own, encoded. */
export function taggedCard(query: string): SharedPage {
  const tag = localStore.getLumo_my_tag()
  const { title, summary } = longPosterCard
  return { title: title + tag, summary: summary + tag, query, imageUrl: localStore.getShareDefaultImage() }
}
