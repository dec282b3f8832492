import { usePagedList, type PagedList } from '@/common/page/pagedList'
import type { ContentPost } from './calls'
import { followLikes, type Like } from './like'
import { findPosts } from './posts'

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
