import type { Page } from '@/host'

/** A product page that was opened from a live room names the room in its id. Call it before the visit is reported. */
export function markLiveRoom({ query: { room_id, openid }, context }: Pick<Page, 'query' | 'context'>) {
  if (room_id && openid) context.pageDataUUID += `_zbroomid_${room_id}`
}
