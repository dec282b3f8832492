/*
 * Builds a paged list of posts for one tab and keeps its likes in step with those given on other
 * pages.
 */
import { usePagedList } from '@/common/page/pagedList'
import type { ContentPost } from './calls'
import { followLikes, type Like } from './like'
import { findPosts } from './posts'

/** The posts of a tab, ten at a time. */
export function usePostList<Row extends { id: string; like: Like }>(
  tabType: () => number,
  toRow: (post: ContentPost) => Row,
) {
  const list = usePagedList({
    pageSize: 10,
    isPublic: true,
    async loadPage(currentPage, pageSize) {
      // `tabType` is called for each page, so a changed tab counts from the next load.
      const { posts, total } = await findPosts({ tabType: tabType(), currentPage, pageSize })
      return { rows: posts.map(toRow), total }
    },
  })
  followLikes((postId) => list.rows.value.find(({ id }) => id === postId)?.like)
  return list
}
