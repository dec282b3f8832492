import { currentMemberId } from '@/common/page/loadState'
import { request } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { listOf } from '@/common/values/listOf'
import { settings } from '@settings'
import { openGrassPage } from '../openPage'
import type { ContentPost, PostQuery } from './calls'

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

/** Opens a page that takes the community's debug flag. */
export function openCommunityPage(name: string, query: Record<string, string> = {}) {
  openGrassPage(name, { ...query, isDebug: String(isGrassDebug()) })
}
