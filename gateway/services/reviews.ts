/*
 * Serves one page of a product's reviews together with the figures for the tabs. The level and
 * picture filters narrow the page and totalCount, while the tab figures are taken from all
 * reviews.
 */
import dayjs from 'dayjs'
import { reviewsOf, type StoredReview } from '../reviews'
import { ok, type Answers } from '../shop'

/** Best, good and bad, as the tabs of the reviews count them. */
const levelOf = ({ rate }: StoredReview) => (rate >= 5 ? 1 : rate >= 3 ? 2 : 3)

const answers: Answers = {
  'ORDERTK/comments/v1/findByProductCode'({ shop, fields, origin }) {
    const all = reviewsOf(shop, fields.productCode)
    // A missing level lets all levels through, and only the text 'true' asks for pictures.
    const found = all.filter(
      (review) =>
        (!fields.level || levelOf(review) === Number(fields.level)) &&
        (fields.hasImage !== 'true' || review.pictures.length > 0),
    )
    // Pages count from 1: page 3 of size 10 starts at 20 and ends before 30.
    const start = (Number(fields.pageNo) - 1) * Number(fields.pageSize)
    const count = (level: number) => all.filter((review) => levelOf(review) === level).length
    // Pictures stored as a path get the caller's origin in front; full addresses pass unchanged.
    // With 2 best reviews out of 3, bestPercent rounds 66.67 to 67, and without reviews it is 100,
    // which also avoids dividing by zero.
    return ok({
      result: found.slice(start, start + Number(fields.pageSize)).map((review) => ({
        id: review.id,
        nickName: review.nickName,
        headImage: review.headImage.startsWith('/') ? origin + review.headImage : review.headImage,
        isOpen: Number(review.isNamed),
        createdAt: dayjs(review.createdAt).format('YYYY-MM-DD HH:mm:ss'),
        content: review.text,
        rate: review.rate,
        imageUrlList: review.pictures,
        isTop: Number(review.isTop),
        replyList: review.replies.map((content) => ({ content })),
      })),
      totalCount: found.length,
      commentisTop: all.some(({ isTop }) => isTop),
      best: count(1),
      good: count(2),
      bad: count(3),
      hasImageCount: all.filter(({ pictures }) => pictures.length).length,
      bestPercent: all.length ? Math.round((100 * count(1)) / all.length) : 100,
    })
  },
}

export default answers
