/*
 * Builds the sample posts of the community from the catalogue and the topics: 300 curated posts,
 * then one review for each subject. A subject ties a topic's product to real goods, a picture and
 * its texts. Every choice of author, items, layout and age follows from the post's index, so the
 * same catalogue and clock give the same posts.
 */
import { FLASH, listLink } from '../../data/links'
import { authors, pictureSizes, posterSize, topics, type Topic } from '../../data/postTopics'
import { coded, take, type Shop } from '../../kit'
import { HOUR } from '../../time'
import { allGoods, type Goods } from '../goods/goods'
import type { CuratedPost, Picture, Post, ReviewPost } from './post'

const CURATED_POSTS = 300
const ITEM_COUNTS = [3, 1, 4, 2, 6, 1, 5]
const LIKES = [128, 56, 1203, 0, 342, 17, 1, 89, 764, 23, 9]

interface Subject {
  goods: Goods
  picture: Picture
  headline: string
  remark: string
}

/** The product that stands for its kind in posts and trials. */
export function featuredGoods(catalogue: Goods[], kind: string) {
  // The hyphen keeps a kind from matching a longer one that begins with the same letters.
  const ofKind = catalogue.filter(({ pictures }) => pictures[0]!.startsWith(`goods/${kind}-`))
  const buyable = ofKind.filter(({ stock, state, minimum }) => stock > 20 && state === 'selling' && minimum === 1)
  // Falls back from the goods with the first picture to any that can be bought, then to any of the
  // kind. The catalogue must hold at least one of each kind.
  return buyable.find(({ pictures }) => pictures[0]!.endsWith('-1.webp')) ?? buyable[0] ?? ofKind[0]!
}

export const trialCodeOf = ({ code }: Goods) => `TRY${code}`

export function subjectsOf(catalogue: Goods[], { products }: Topic): Subject[] {
  return products.map(([kind, headline, remark], index) => {
    const goods = featuredGoods(catalogue, kind)
    // Sizes go by the product's place within its topic, so pictureSizes needs as many entries as
    // the longest topic has products.
    const [width, height] = pictureSizes[index]!
    return { goods, picture: { path: `post/${kind}.webp`, width, height }, headline, remark }
  })
}

const videoOf = ({ name }: Topic) => ({
  video: `video/post-${name}.webm`,
  picture: { path: `post/video-${name}.webp`, width: posterSize[0], height: posterSize[1] },
})

function authorAndLikes(index: number) {
  const [nickName, avatar] = take(authors, index)
  return { nickName, avatar: avatar && `avatar/${avatar}.webp`, likes: take(LIKES, index) }
}

/**
 * The second word of the title, so titles need a space after the first word.
 */
const nameOf = ({ title }: Goods) => title.split(' ')[1]

function curatedPost(topic: Topic, subjects: Subject[], index: number, now: number): CuratedPost {
  const id = String(1001 + index)
  // How often the topics have been gone through. Each round starts one subject further on, so that
  // posts of one topic don't open with the same item.
  const round = Math.floor(index / topics.length)
  const shown = Array.from({ length: take(ITEM_COUNTS, index) }, (_, place) => take(subjects, round + place))
  // Posts 4, 15, 26 and so on, which link to the flash sale instead of the first item's category.
  const isCampaign = index % 11 === 4
  const remarks = shown.map(({ goods, remark }) => `${nameOf(goods)}：${remark}`)
  return {
    ...authorAndLikes(index),
    id,
    template: 'D',
    releasedAt: now - (2 + index * 9) * HOUR,
    text: coded(take(topic.openings, round) + remarks.join('')),
    isPick: index % 5 < 2,
    isCampaign,
    link: isCampaign ? FLASH : listLink(shown[0]!.goods.category.name),
    items: shown.map((subject, place) => ({
      id: `${id}0${place + 1}`,
      code: subject.goods.code,
      ...(subject === subjects[0] && index % 3 !== 2 ? videoOf(topic) : { picture: subject.picture }),
    })),
  }
}

function review(topic: Topic, subjects: Subject[], index: number, now: number): ReviewPost {
  // Adding the round varies the subjects further: with 5 topics the first topic gets places 0, 6
  // and 12 instead of 0, 5 and 10.
  const place = Math.floor(index / topics.length) + index
  const [subject, second, third] = [0, 1, 2].map((step) => take(subjects, place + step)) as [Subject, Subject, Subject]
  const { goods, headline, remark, picture } = subject
  const common = {
    ...authorAndLikes(index + 3),
    id: String(2001 + index),
    releasedAt: now - (5 + index * 17) * HOUR,
    codes: [goods.code, second.goods.code, third.goods.code],
    trialItemCode: trialCodeOf(goods),
  }
  const opening = `${nameOf(goods)}到手两周了，说说真实感受。\n${remark}`
  const closing = `最近常和${nameOf(second.goods)}一起出现在我的购物车里：${second.remark}`
  // Only a topic's first subject goes with its video, here as in the curated posts.
  if (subject === subjects[0]) {
    const { video, picture: poster } = videoOf(topic)
    return { ...common, template: 'V', text: coded(`${headline} ${opening}\n${closing}`), pictures: [poster], video }
  }
  const article = { ...common, template: 'I' as const, title: coded(headline), pictures: [picture, second.picture] }
  const inset = `/pic/${goods.pictures[0]}`
  // Every fifth index has its text as HTML, where the line break needs a tag; the other articles
  // use a list of text and image blocks.
  if (index % 5 === 4) {
    return {
      ...article,
      html: `<h2>开箱</h2><p>${opening.replace('\n', '<br>')}</p><img src="${inset}" width="1200"><h2>搭配</h2><p>${closing}</p>`,
    }
  }
  return { ...article, body: [{ txt: opening }, { img: inset }, { txt: coded(`${closing}💜`) }] }
}

export function demoPosts(shop: Shop): Post[] {
  const catalogue = allGoods(shop)
  const subjects = topics.map((topic) => subjectsOf(catalogue, topic))
  // Topic and subjects are taken by the same index, so they must stay in the same order.
  const series = (length: number, make: typeof curatedPost | typeof review) =>
    Array.from({ length }, (_, index) => make(take(topics, index), take(subjects, index), index, shop.now()))
  // Each series runs from newest to oldest, but the joined list does not, so readers that need
  // order by time must sort it.
  return [...series(CURATED_POSTS, curatedPost), ...series(subjects.flat().length, review)]
}
