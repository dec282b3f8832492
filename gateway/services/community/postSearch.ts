/*
 * Answers two calls for search words: one offers a fixed list, the other the words of that list
 * and of the shelves that contain the typed key. Both end in the same helper, which drops words
 * that no released post mentions.
 */
import { shelves } from '../../data/shelves'
import { ok, type Answers, type Shop } from '../../kit'
import { mentions, releasedPosts } from '../../model/community/posts'

const HOT_WORDS = ['精华', '面霜', '香水', '咖啡', '防晒', '口红', '面膜', '护手霜', '空瓶', '回购', '早餐', '开箱']

/** The names of categories and products. */
const vocabulary = Object.entries(shelves).flatMap(([category, { products }]) => [category, ...products.split(' ')])

/** Only words that find a post are offered. */
function offer(shop: Shop, words: string[], pageSize: string) {
  const posts = releasedPosts(shop)
  // The Set keeps a word that is both a hot word and a shelf name from appearing twice. Filtering
  // comes before the cut to pageSize, so dropped words leave no gaps.
  const found = [...new Set(words)].filter((word) => posts.some((post) => mentions(post, word)))
  return ok(found.slice(0, Number(pageSize)).map((name) => ({ name })))
}

const answers: Answers = {
  'GROWGRASS/recommend/content/v1/findHotSearch': ({ shop, fields }) => offer(shop, HOT_WORDS, fields.pageSize),

  'GROWGRASS/recommend/content/v1/findAssociateKey'({ shop, fields: { searchKey, pageSize } }) {
    const words = [...HOT_WORDS, ...vocabulary].filter((word) => word.includes(searchKey))
    return offer(shop, words, pageSize)
  },
}

export default answers
