import { allGoods, findGoods, type Goods } from './goods'
import { slice, type Shop } from './shop'

/** What a member wrote about a goods that was bought. */
export interface StoredReview {
  id: string
  productCode: string
  code: string
  /** Nobody of ours for the reviews that stand there from the start. */
  memberId: string
  nickName: string
  /** Below the site's root, or a whole address. */
  headImage: string
  isNamed: boolean
  /** Milliseconds. */
  createdAt: number
  text: string
  /** Hearts, up to 5. */
  rate: number
  /** Below the image root. */
  pictures: string[]
  /** Shown on the goods' page. */
  isTop: boolean
  replies: string[]
}

const DAY = 24 * 60 * 60 * 1000

/** Fit any goods. Some products have none of them. */
const started: Pick<StoredReview, 'nickName' | 'headImage' | 'text' | 'rate' | 'isNamed'>[] = [
  {
    nickName: '栗子不加糖',
    headImage: '/pic/avatar/panda.webp',
    text: '日期很新鲜，包装也严实，家里人都说好，用完会再来。',
    rate: 5,
    isNamed: true,
  },
  {
    nickName: '阿木的日常记录本2022',
    headImage: '/pic/avatar/bear.webp',
    text: '第二次买了，和上次一样好。物流比想象的快，三天就到了😊',
    rate: 5,
    isNamed: true,
  },
  {
    nickName: '沿海小城',
    headImage: '/pic/avatar/koala.webp',
    text: '趁活动囤了两件，价格合适。盒子角上有一点压痕，不影响使用。',
    rate: 4,
    isNamed: false,
  },
  {
    nickName: '周末去爬山',
    headImage: '/pic/avatar/lion.webp',
    text: '东西不错，就是这次等了一周。',
    rate: 3,
    isNamed: true,
  },
]

const picturesOf = ({ pictures }: Goods, review: number) => pictures.slice(1, [4, 1, 3, 1][review])

/** Emoji stand as "&#128522;", as the database keeps them. */
const entities = (text: string) =>
  text.replace(/[\u{10000}-\u{10FFFF}]/gu, (character) => `&#${character.codePointAt(0)};`)

/** Of all products, the newest first. */
export const reviews = slice((shop): StoredReview[] => {
  const products = [...new Map(allGoods(shop).map((goods) => [goods.productCode, goods])).values()]
  const demo = findGoods(shop, 'S654000191586')!.productCode
  return products.flatMap((goods, product) => {
    const count = goods.productCode === demo ? started.length : [3, 0, 2, 4, 1][product % 5]!
    return started.slice(0, count).map((review, place) => ({
      ...review,
      id: `R${product * 10 + place + 1}`,
      productCode: goods.productCode,
      code: goods.code,
      memberId: '',
      text: entities(review.text),
      createdAt: shop.now() - (3 + place * 9 + (product % 7)) * DAY,
      pictures: picturesOf(goods, place),
      isTop: review.rate >= 4,
      replies: place === 2 ? ['感谢您的反馈，我们会提醒仓库加强包装。'] : [],
    }))
  })
})

export const reviewsOf = (shop: Shop, productCode: string) =>
  reviews(shop).filter((review) => review.productCode === productCode)
