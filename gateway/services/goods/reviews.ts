/*
 * Lists product reviews with their totals, lists a member's own reviews with the state of their
 * checking, and stores new ones. Both lists build on the same basic record, which the member's own
 * list extends with the order line and the verdict. Filtering comes before paging, so the total
 * count covers all matching reviews and not just the page.
 */
import type { Review } from '../../../src/common/goods/reviewRecords'
import type { OwnReview, SentReview } from '../../../src/pages/comment/calls'
import { memberOf, ok, once, pageOf, type Answers, type Shop } from '../../kit'
import { optionsText } from '../../model/goods/goodsViews'
import { reviewsBy, reviewsOf, verdictOf, writeReview, type StoredReview } from '../../model/goods/reviews'
import { itemOf } from '../../model/order/orderViews'
import { timeText } from '../../time'

/** Best, good and bad, as the tabs of the reviews count them. */
const levelOf = ({ rate }: StoredReview) => (rate >= 5 ? 1 : rate >= 3 ? 2 : 3)

/**
 * Only the text "true" asks for pictures; any other value, or none, lets every review through.
 */
const isWanted = ({ hasImage }: Record<string, string | undefined>, { pictures }: StoredReview) =>
  hasImage !== 'true' || pictures.length > 0

const recordOf = (review: StoredReview): Review => ({
  id: review.id,
  nickName: review.nickName,
  headImage: review.headImage,
  isOpen: Number(review.isNamed),
  createdAt: timeText(review.createdAt),
  content: review.text,
  rate: review.rate,
  imageUrlList: review.pictures,
  isTop: Number(review.isTop),
  singleProps: optionsText(review.goods.options),
  replyList: review.replies.map((content) => ({ content })),
})

/**
 * Needs a review that is tied to an order line, since the line is read unchecked.
 */
function ownRecordOf(shop: Shop, review: StoredReview): OwnReview {
  const line = itemOf(review.line!)
  // A pending verdict maps to null rather than a word, which the fields below rely on.
  const verdict = { pending: null, passed: 'pass', blocked: 'block' } as const
  // Only "pass" makes the review visible. The picture verdict stays null while the text is pending
  // and is "pass" afterwards, even when the text is blocked.
  const suggestion = verdict[verdictOf(shop, review)]
  return {
    ...recordOf(review),
    orderItemId: line.id,
    singleCode: line.singleCode,
    singleImage: line.singleImageUrl,
    productName: line.singleTitle,
    salesPrice: line.salesPrice,
    isView: Number(suggestion === 'pass'),
    textSuggestion: suggestion,
    imgSuggestion: suggestion && 'pass',
  }
}

const answers: Answers = {
  'ORDERTK/comments/v1/findByProductCode'({ shop, fields }) {
    const all = reviewsOf(shop, fields.productCode)
    // A missing or empty level lets all levels through; otherwise level and picture conditions
    // must both hold.
    const found = all.filter(
      (review) => (!fields.level || levelOf(review) === Number(fields.level)) && isWanted(fields, review),
    )
    // Counts over all reviews of the product, not the filtered ones, so the numbers on the tabs
    // stay the same whichever tab is open.
    const count = (level: number) => all.filter((review) => levelOf(review) === level).length
    // The percentage is rounded: two best reviews of three give 67. A product without reviews gets
    // 100, which also avoids dividing by zero.
    return ok({
      result: pageOf(found, fields.pageNo, fields.pageSize).map(recordOf),
      totalCount: found.length,
      commentisTop: all.some(({ isTop }) => isTop),
      best: count(1),
      good: count(2),
      bad: count(3),
      hasImageCount: all.filter(({ pictures }) => pictures.length).length,
      bestPercent: all.length ? Math.round((100 * count(1)) / all.length) : 100,
    })
  },
  'ORDERTK/comments/v1/findDoneComments'(call) {
    const { shop, fields } = call
    const found = reviewsBy(shop, memberOf(call)).filter((review) => isWanted(fields, review))
    return ok({
      result: pageOf(found, fields.pageNo, fields.pageSize).map((review) => ownRecordOf(shop, review)),
      totalCount: found.length,
    })
  },
  'ORDERTK/comments/v1/batchAdd': once((call) => {
    const member = memberOf(call)
    // One request can carry reviews for several order lines; they are written one after another in
    // the order sent.
    for (const sent of JSON.parse(call.fields.commentsJson) as SentReview[]) {
      // Only the number 1 makes the review show a name. Pictures arrive as one comma-separated
      // text and may be missing altogether.
      const written = {
        text: sent.content,
        rate: sent.rate,
        isNamed: sent.isOpen === 1,
        pictures: sent.imageUrls?.split(',') ?? [],
      }
      writeReview(call.shop, member, sent.itemId, written, sent.commentId)
    }
    return ok(null)
  }),
}

export default answers
