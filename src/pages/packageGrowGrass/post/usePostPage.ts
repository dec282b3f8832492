import { refreshCartBadge } from '@/common/goods/addToCart'
import { useLoading } from '@/common/page/loading'
import { currentMemberId, NotFoundError } from '@/common/page/loadState'
import { usePageEntry } from '@/common/page/pageEntry'
import { ignoreFailure, toastFailure } from '@/common/server/request'
import { share_url } from '@/common/share/share_url'
import { localStore } from '@/common/storage/localStore'
import { newestOnly } from '@/common/waiting/newestOnly'
import { onLoad, onShow, usePage, writeQuery, type Query } from '@/host'
import type { ContentPost } from './calls'
import { likeOf, likeOnPage } from './like'
import { authorOf, findPosts } from './posts'
import { usePostGoods } from './usePostGoods'

interface PostPage<Content> {
  /** The page type for reports and cart lines. */
  type: string
  /** Fetches the post, usually with `findPost`. */
  find: (contentId: string) => Promise<ContentPost | undefined>
  /** What this kind of page shows of a post; `codes` are its products. */
  toContent: (post: ContentPost) => Content & { codes: string[] }
  /** The post is unsaved: nothing about it is sent to the server. */
  isPreview?: boolean
}

/** Resolves to undefined if the server doesn't know the post. */
export async function findPost(contentId: string, itemId?: string): Promise<ContentPost | undefined> {
  if (!contentId || itemId === '') throw new NotFoundError('缺少必要参数！')
  return (await findPosts({ tabType: 1, currentPage: 1, contentId, itemId })).posts[0]
}

export const postShareCard = (title: string, query: Query, picture: string | undefined) => ({
  title,
  summary: '精选优质好物，每天即时推荐',
  path: share_url.get_MP_WEIXIN_path(writeQuery(query)),
  imageUrl: picture || localStore.getShareDefaultImage(),
})

/** What the three kinds of post page share: the post, its like and its products. */
export function usePostPage<Content>({ type, find, toContent, isPreview = false }: PostPage<Content>) {
  const { contentId = '' } = usePage().query
  const goods = usePostGoods()
  const startLikeRequest = newestOnly()
  let shownFor = ''

  async function load() {
    const record = await find(contentId)
    if (!record) throw new NotFoundError('未找到数据！')
    return { ...toContent(record), author: authorOf(record), like: likeOf(record) }
  }
  const post = useLoading(load, { onLoaded: ({ codes }) => goods.load(codes) })

  async function toggleLike() {
    const { like } = post.data.value!
    startLikeRequest()
    if (isPreview) Object.assign(like, { isLiked: !like.isLiked, count: like.isLiked ? 0 : 1 })
    else await likeOnPage(contentId, like)
  }

  /** Only the like, so that the slide and the scroll position stay. */
  async function reloadLike() {
    const like = post.data.value?.like
    if (!like) return
    const isCurrent = startLikeRequest()
    const record = await find(contentId)
    if (record && isCurrent()) Object.assign(like, likeOf(record))
  }

  /** A like toggles: with a guest's empty heart left after the login, a tap would take the member's like back. */
  function followMember() {
    if (shownFor === currentMemberId()) return
    shownFor = currentMemberId()
    if (shownFor) refreshCartBadge().catch(toastFailure)
    reloadLike().catch(ignoreFailure)
  }

  usePageEntry({ type, value: contentId })
  onLoad(post.load)
  if (contentId && !isPreview) onShow(followMember)

  return { contentId, post, goods, toggleLike }
}
