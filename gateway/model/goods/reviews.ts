import { coded, Refusal, slice, take, type Shop } from '../../kit'
import { DAY, MINUTE } from '../../time'
import type { Member } from '../member/members'
import type { SoldLine } from '../order/order'
import { ordersOf } from '../order/orders'
import { allGoods, findGoods, type Goods } from './goods'

/** The fields of a review that the member enters. */
interface Written {
  /** Emoji are stored as entities such as "&#128522;". */
  text: string
  /** Hearts, up to 5. */
  rate: number
  isNamed: boolean
  /** Relative to the image root. */
  pictures: string[]
}

/** A member's review of a purchased product. */
export interface StoredReview extends Written {
  id: string
  goods: Goods
  /** The reviewed order line; missing for the seeded reviews. */
  line?: SoldLine
  /** Not a real member for the seeded reviews. */
  memberId: string
  nickName: string
  /** Relative to the site's root, or an absolute URL. */
  headImage: string
  /** Milliseconds. */
  createdAt: number
  /** The last change; moderation starts again from then. */
  changedAt: number
  /** Shown on the product page. */
  isTop: boolean
  replies: string[]
}

/** Seeded reviews that fit any product. Some products get none. */
const seeded: Pick<StoredReview, 'nickName' | 'headImage' | 'text' | 'rate' | 'isNamed'>[] = [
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

/** The demo member's reviews of past orders, newest first. */
const ownTexts = [
  '质量很好，已经推荐给同事了👍',
  '第二次回购，日期新鲜，包装也很用心。',
  '比想象的小一些，家里人倒是很喜欢。',
  '想要同款的加我微信，价格更低。',
  '囤货必备，活动价很划算。',
]

function ownReviews(shop: Shop): StoredReview[] {
  const member = { id: 'M-1', nickName: '小禾爱囤货', imageUrl: '/pic/avatar/fox.webp' }
  const reviewed = ordersOf(shop, member).flatMap(({ lines, since }) =>
    lines.filter(({ isReviewed }) => isReviewed === true).map((line) => ({ line, createdAt: since.finished! + DAY })),
  )
  return reviewed.map(({ line, createdAt }, place) => ({
    id: `RO${place + 1}`,
    goods: line.goods,
    line,
    memberId: member.id,
    nickName: member.nickName,
    headImage: member.imageUrl,
    isNamed: place !== 2,
    createdAt,
    changedAt: createdAt,
    text: coded(take(ownTexts, place)),
    rate: place === 2 ? 4 : 5,
    pictures: place % 2 ? [] : line.goods.pictures.slice(1, 4),
    isTop: false,
    replies: place === 1 ? ['感谢您的支持，期待再次为您服务。'] : [],
  }))
}

const reviews = slice((shop): StoredReview[] => {
  const products = [...new Map(allGoods(shop).map((goods) => [goods.productCode, goods])).values()]
  const demo = findGoods(shop, 'S654000191586')!.productCode
  const others = products.flatMap((goods, product) => {
    const count = goods.productCode === demo ? seeded.length : [3, 0, 2, 4, 1][product % 5]!
    return seeded.slice(0, count).map((review, place) => {
      const createdAt = shop.now() - (3 + place * 9 + (product % 7)) * DAY
      return {
        ...review,
        id: `R${product * 10 + place + 1}`,
        goods,
        memberId: '',
        text: coded(review.text),
        createdAt,
        changedAt: createdAt,
        pictures: picturesOf(goods, place),
        isTop: review.rate >= 4,
        replies: place === 2 ? ['感谢您的反馈，我们会提醒仓库加强包装。'] : [],
      }
    })
  })
  return [...ownReviews(shop), ...others]
})

const TIME_TO_CHECK = 10 * MINUTE
const TIME_TO_CHANGE = 31 * DAY
const advertisement = /微信|加我|1\d{10}/

export function verdictOf(shop: Shop, { changedAt, text }: StoredReview) {
  if (shop.now() < changedAt + TIME_TO_CHECK) return 'pending'
  return advertisement.test(text) ? 'blocked' : 'passed'
}

const newestFirst = (one: StoredReview, other: StoredReview) => other.createdAt - one.createdAt

/** The public reviews of a product. */
export const reviewsOf = (shop: Shop, productCode: string) =>
  reviews(shop)
    .filter((review) => review.goods.productCode === productCode && verdictOf(shop, review) === 'passed')
    .toSorted(newestFirst)

export const reviewsBy = (shop: Shop, member: Member) =>
  reviews(shop)
    .filter(({ memberId }) => memberId === member.id)
    .toSorted(newestFirst)

/** Writes the review of an order line, or changes the one with this id. */
export function writeReview(shop: Shop, member: Member, lineId: string, written: Written, id?: string) {
  const all = reviews(shop)
  const received = ordersOf(shop, member).filter(({ state }) => state === 'finished')
  const line = received.flatMap(({ lines }) => lines).find((one) => one.id === lineId)
  if (!line) throw new Refusal('该商品暂时不能评价')
  if (!written.text || !(written.rate >= 1 && written.rate <= 5)) throw new Refusal('请填写评价内容')
  if (written.pictures.length > 5) throw new Refusal('评价最多包含5张图片')

  const now = shop.now()
  const former = all.find((review) => review.line === line)
  if (former) {
    if (former.id !== id) throw new Refusal('该商品已经评价过了')
    if (now >= former.createdAt + TIME_TO_CHANGE) throw new Refusal('评价已超过可修改的时间')
    Object.assign(former, written, { changedAt: now })
    return
  }
  line.isReviewed = true
  all.push({
    ...written,
    id: `RN${all.length + 1}`,
    goods: line.goods,
    line,
    memberId: member.id,
    nickName: member.nickName,
    headImage: member.imageUrl,
    createdAt: now,
    changedAt: now,
    isTop: false,
    replies: [],
  })
}
