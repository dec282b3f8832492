/*
 * Shows a picture review, saved or still a draft. `readDraft` gives the editor's preview the shape
 * of a saved post, so that both pass through the same `toContent` by way of `useReviewPage`.
 */
import { uncodeUtf16 } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { onShareAppMessage } from '@/host'
import type { ContentPost } from './calls'
import { readBody } from './postBody'
import { communityPicture } from './posts'
import { readPicturePreview } from './preview'
import { postShareCard } from './usePostPage'
import { useReviewPage } from './useReviewPage'

function readDraft(): ContentPost {
  const { title, datetime, imgList, mobileContent } = readPicturePreview()
  return {
    title,
    releaseTimeStr: datetime,
    coverImage: imgList,
    evaluationSource: 'mobile',
    contentJSONObject: mobileContent,
  }
}

function toContent(post: ContentPost) {
  // A post that isn't marked 'mobile', or whose body gives no blocks, falls back to `html`. At
  // least one of the two is therefore empty.
  const blocks = post.evaluationSource === 'mobile' ? readBody(post.contentJSONObject) : []
  return {
    title: uncodeUtf16(post.title),
    date: post.releaseTimeStr,
    pictures: listOf(post.coverImage).map(communityPicture),
    blocks,
    html: blocks.length ? '' : uncodeUtf16(post.content),
  }
}

export function usePicturePost() {
  const page = useReviewPage({ type: '图文测评', readDraft, toContent })
  onShareAppMessage(() => {
    // Undefined until the post has loaded; a card shared before that has no title and takes the
    // default picture.
    const post = page.post.data.value
    return postShareCard(post?.title ?? '', { contentId: page.contentId }, post?.pictures[0])
  })
  return page
}
