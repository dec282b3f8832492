import { listOf } from '@/common/base/listOf'
import { currentMemberId } from '@/common/page/loadState'
import { usePagedList, type PagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { settings } from '@settings'
import { openGrassPage } from '../openPage'
import type { ContentPost, PostQuery } from './calls'
import { followLikes, type Like } from './like'

export const REVIEW_TAB = 4

export interface Author {
  avatar: string
  name: string
}

export const isGrassDebug = () => getGlobalAPP().globalData.grassDebug

/** The address of a community picture by its path; empty without one. */
export const communityPicture = (path: string | null | undefined) =>
  path ? (isGrassDebug() ? settings.testImageRoot : settings.imageRoot) + path : ''

/** The address of a video by its key in the object store, which may be a full address already; empty without one. */
export const communityVideo = (key: string | null | undefined) =>
  !key || /^https?:/.test(key) ? (key ?? '') : settings.videoRoot + key

export const authorOf = ({ headPortrait, nickName }: ContentPost): Author => ({
  avatar: headPortrait || settings.memberImage,
  name: nickName || '匿名用户',
})

/** One page of posts as the server sent them, with the member's likes unless `anonymous`. */
export async function findPosts(query: PostQuery, { anonymous = false } = {}) {
  const memberId = anonymous ? undefined : currentMemberId() || undefined
  const path = 'GROWGRASS/recommend/content/v1/findListByParamsWap'
  const { cbls, totalsNum } = await request.LumoRequest(path, { ...query, memberId }, { onlyCodeZero: true })
  return { posts: listOf(cbls), total: Number(totalsNum) || 0 }
}

/** The posts of a tab, ten at a time. Without a total from the server, only an empty page ends the list. */
export function usePostList<Row extends { id: string; like: Like }>(
  tabType: () => number,
  toRow: (post: ContentPost) => Row,
) {
  const list: PagedList<Row> = usePagedList({
    pageSize: 10,
    isPublic: true,
    async loadPage(currentPage, pageSize) {
      const { posts, total } = await findPosts({ tabType: tabType(), currentPage, pageSize })
      // A post released meanwhile pushes the last one of a page onto the next.
      const listed = new Set(currentPage > 1 ? list.rows.value.map(({ id }) => id) : [])
      const rows = posts.map(toRow).filter(({ id }) => !id || !listed.has(id))
      return { rows, isLast: total > 0 && currentPage * pageSize >= total }
    },
  })
  followLikes((postId) => list.rows.value.find(({ id }) => id === postId)?.like)
  return list
}

/** Opens a page that takes the community's debug flag. */
export function openCommunityPage(name: string, query: Record<string, string> = {}) {
  openGrassPage(name, { ...query, isDebug: String(isGrassDebug()) })
}
