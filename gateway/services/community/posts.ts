/*
 * Lists posts and toggles likes. A list call selects posts by id or by one filter, cuts out the
 * asked page and turns each post on it into a record, whose fields depend on whether the template
 * is D. The like call reads count and state through the same helper as the list, so both report
 * them alike.
 */
import type { ContentPost, CoverItemRecord } from '../../../src/pages/packageGrowGrass/post/calls'
import { ok, pageOf, yesOrNo, type Answers, type Call, type Shop } from '../../kit'
import type { CuratedPost, Post, ReviewPost } from '../../model/community/post'
import { findPost, likesOf, mentions, releasedPosts, toggleLike } from '../../model/community/posts'
import { timeText } from '../../time'

type ListCall = Call<'GROWGRASS/recommend/content/v1/findListByParamsWap'>

/**
 * One test for each tabType. The tabs overlap: a picked D post with five items shows under 1, 2
 * and 3, while any other template shows under 4 alone.
 */
const tabs: Record<string, (post: Post) => boolean> = {
  1: (post) => post.template === 'D' && post.isPick,
  2: (post) => post.template === 'D',
  3: (post) => post.template === 'D' && post.items.length >= 4,
  4: (post) => post.template !== 'D',
  5: (post) => post.template === 'D' && post.isCampaign,
}

function select({ shop, fields }: ListCall): Post[] {
  const { contentId, searchKey, trialItemCode, tabType } = fields
  // An id outranks the filters and does not go through releasedPosts. A post that is not found
  // becomes an empty list, and flat brings both cases to the same shape.
  if (contentId) return [findPost(shop, contentId) ?? []].flat()
  return releasedPosts(shop).filter((post) => {
    // The first filter given decides alone: with a searchKey, neither trialItemCode nor tabType is
    // looked at.
    if (searchKey) return mentions(post, searchKey)
    if (trialItemCode) return post.template !== 'D' && post.trialItemCode === trialItemCode
    // An unknown tabType has no test and gives undefined, which filter takes as false, so the list
    // comes out empty.
    return tabs[tabType]?.(post)
  })
}

/**
 * An empty path is returned as it is, since resolving it would yield the address of the folder. A
 * path such as avatar/a.webp lands under /pic/ of the origin, while a full address keeps its own
 * host.
 */
const addressOf = (path: string, origin: string) => path && new URL(path, `${origin}/pic/`).href

function curatedFields(post: CuratedPost, { fields, origin }: ListCall): ContentPost {
  const items = post.items.map(({ id, code, picture: { path, width, height }, video }): CoverItemRecord => {
    const picture = addressOf(path, origin)
    // videoUrl carries the film of a video item but the picture of an image item. The size fields
    // change names with it: imgweight and imgHeight for a video, videoImgweight and videoImgHeight
    // for an image.
    const media = video
      ? { showType: 'video', videoUrl: addressOf(video, origin), imgUrl: picture, imgweight: width, imgHeight: height }
      : { showType: 'image', videoUrl: picture, videoImgweight: width, videoImgHeight: height }
    return { id, singleCode: code, ...media }
  })
  // checkMktTopic is the item that itemId names, or else the first item. The lookup runs on the
  // finished records, so it has the same shape as the entries of coverImageObject.
  return {
    content: post.text,
    coverImageObject: items,
    checkMktTopic: items.find(({ id }) => id === fields.itemId) ?? items[0],
    isChose: yesOrNo(post.isPick),
    hrefUrl: post.link,
  }
}

function reviewFields(post: ReviewPost, { origin }: ListCall): ContentPost {
  // An element with an img is rebuilt with that field alone, its path made into a full address;
  // the others pass unchanged.
  const body = post.body?.map((element) => (element.img ? { img: addressOf(element.img, origin) } : element))
  // The content is the first of text, html and the body as JSON that is present. Because of ??, an
  // empty text still counts as present.
  return {
    title: post.title,
    content: post.text ?? post.html ?? JSON.stringify(body),
    contentJSONObject: body,
    evaluationSource: post.html ? 'pc' : 'mobile',
    coverImage: post.pictures.map(({ path }) => path),
    imgSizeJSONObject: post.pictures.map(({ width, height }) => ({ imgweight: width, imgHeight: height })),
    videoUrl: post.video,
    coverSingleCode: post.codes,
  }
}

function likeFields(shop: Shop, post: Post, memberId?: string) {
  const { count, isLiked } = likesOf(shop, post, memberId)
  return { agreeNum: count, likeStatus: isLiked ? 'L' : 'U' }
}

const recordOf = (post: Post, call: ListCall): ContentPost => ({
  id: post.id,
  template: post.template,
  nickName: post.nickName,
  headPortrait: addressOf(post.avatar, call.origin),
  releaseTimeStr: timeText(post.releasedAt),
  ...likeFields(call.shop, post, call.fields.memberId),
  ...(post.template === 'D' ? curatedFields(post, call) : reviewFields(post, call)),
})

const answers: Answers = {
  'GROWGRASS/recommend/content/v1/findListByParamsWap'(call) {
    const found = select(call)
    // Paging comes after the selection, so totalsNum below counts all matches. Without a pageSize
    // the page holds 20.
    const page = pageOf(found, call.fields.currentPage, call.fields.pageSize ?? 20)
    return { ...ok(null), cbls: page.map((post) => recordOf(post, call)), totalsNum: found.length }
  },

  'GROWGRASS/recommend/content/v1/agree'({ shop, fields: { contentId, memberId } }) {
    // toggleLike runs first and passes its post on, so the count and state in the answer are those
    // after the change.
    return { ...ok(null), ...likeFields(shop, toggleLike(shop, contentId, memberId), memberId) }
  },
}

export default answers
