import { showPrompt } from '@/common/prompts/showPrompt'
import { uncodeUtf16 } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import type { ContentPost } from './calls'
import { likeOf, type Like } from './like'
import { REVIEW_WIDTH, setAssessImgBox } from './pictureBox'
import { usePostList } from './postList'
import { authorOf, communityPicture, openCommunityPage, REVIEW_TAB, type Author } from './posts'

export interface Review {
  id: string
  template: string
  title: string
  cover: string
  /** In rpx. */
  coverHeight: number
  author: Author
  like: Like
}

const HIGHEST_PICTURE = 464
/** Heights of a card's parts in rpx; `review-card.vue` draws them so. */
const TITLE_LINE = 40
const REST_OF_CARD = 108
const CHARACTERS_IN_A_LINE = 11

export function toReview(post: ContentPost): Review {
  const [size] = listOf(post.imgSizeJSONObject)
  const [width, height] = [Number(size?.imgweight), Number(size?.imgHeight)]
  const boxHeight = width && height ? setAssessImgBox(width, height, 1) : REVIEW_WIDTH
  const isVideo = post.template === 'V'
  return {
    id: String(post.id ?? ''),
    template: post.template ?? '',
    title: uncodeUtf16(isVideo ? post.content : post.title),
    cover: communityPicture(listOf(post.coverImage)[0]),
    coverHeight: isVideo ? boxHeight : Math.min(boxHeight, HIGHEST_PICTURE),
    author: authorOf(post),
    like: likeOf(post),
  }
}

/** All reviews, ten at a time. */
export const useReviewList = () => usePostList(() => REVIEW_TAB, toReview)

export function openReview(template: string, contentId: string) {
  if (!contentId) return void showPrompt.LUMOshowToast('缺少必参数！')
  openCommunityPage(template === 'I' ? 'growGrassDetailsPicture' : 'growGrassDetailsVideo', { contentId })
}

export const titleLines = ({ title }: Review) => ([...title].length > CHARACTERS_IN_A_LINE ? 2 : 1)

/** The height that a card adds to its column, in rpx. It is known beforehand, so nothing has to be measured. */
export const cardHeight = (review: Review) => review.coverHeight + titleLines(review) * TITLE_LINE + REST_OF_CARD

/** Each review goes to the shorter of two columns, so further reviews never move earlier ones. */
export function intoColumns(reviews: Review[]) {
  const columns: [Review[], Review[]] = [[], []]
  let leftLead = 0
  for (const review of reviews) {
    const goesLeft = leftLead <= 0
    columns[goesLeft ? 0 : 1].push(review)
    leftLead += goesLeft ? cardHeight(review) : -cardHeight(review)
  }
  return columns
}
