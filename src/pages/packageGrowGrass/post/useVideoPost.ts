/*
 * Shows a video review as a video, a cover and a text. A saved post and the editor's draft both go
 * through `toContent`, which `useReviewPage` calls once it has either of them.
 */
import { uncodeUtf16 } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import { onShareAppMessage } from '@/host'
import type { ContentPost } from './calls'
import { communityPicture, communityVideo, isGrassDebug } from './posts'
import { readVideoPreview } from './preview'
import { postShareCard } from './usePostPage'
import { useReviewPage } from './useReviewPage'

function readDraft(): ContentPost {
  const { videoUrl, coverUrl = '', info } = readVideoPreview()
  // The one cover is wrapped in a list because `toContent` takes the first entry of `coverImage`,
  // as with a saved post.
  return { videoUrl, coverImage: [coverUrl], content: info }
}

const toContent = ({ videoUrl, coverImage, content }: ContentPost) => ({
  video: communityVideo(videoUrl),
  cover: communityPicture(listOf(coverImage)[0]),
  text: uncodeUtf16(content),
})

export function useVideoPost() {
  const page = useReviewPage({ type: '视频测评', readDraft, toContent })
  onShareAppMessage(() => {
    const post = page.post.data.value
    return postShareCard(post?.text ?? '', { contentId: page.contentId, isDebug: String(isGrassDebug()) }, post?.cover)
  })
  return page
}
