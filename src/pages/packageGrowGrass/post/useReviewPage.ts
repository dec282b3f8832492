import { useBackSoon } from '@/common/page/backSoon'
import { listOf } from '@/common/values/listOf'
import { usePage } from '@/host'
import type { ContentPost } from './calls'
import { findPost, usePostPage } from './usePostPage'

interface ReviewPage<Content> {
  type: string
  /** The unsaved review that an editor handed over, in the form of a saved one. */
  readDraft: () => ContentPost
  toContent: (post: ContentPost) => Content
}

/** The page of a picture or video review. It closes itself if the review doesn't exist. */
export function useReviewPage<Content>({ type, readDraft, toContent }: ReviewPage<Content>) {
  const isPreview = Boolean(usePage().query.preview)
  const backSoon = useBackSoon()

  async function find(contentId: string) {
    const post = isPreview ? readDraft() : await findPost(contentId)
    if (!post) backSoon()
    return post
  }

  const withCodes = (post: ContentPost) => ({ ...toContent(post), codes: listOf(post.coverSingleCode) })
  return { ...usePostPage({ type, find, toContent: withCodes, isPreview }), isPreview }
}
