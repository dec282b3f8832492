/*
 * Serves the cards of a marketing zone. One call turns the fixed themes into category cards, the
 * other picks up to three products that a promotion makes cheaper. Both pass the caller through
 * memberOf first and keep no state here.
 */
import { findCategory } from '../../data/categories'
import { memberOf, ok, type Answers } from '../../kit'
import { cardGoods, firstProducts } from '../../model/goods/cardGoods'
import { priceOf } from '../../model/goods/goods'

/** Name, categories and colour. */
const themes: [name: string, categories: string[], style: number][] = [
  ['大牌美妆', ['口红', '香水', '精华'], 0],
  ['母婴好物', ['婴儿奶粉', '尿裤湿巾'], 1],
  ['营养滋补', ['维生素', '鱼油', '蛋白粉'], 1],
  ['环球美酒', ['酒水'], 2],
  ['轻奢名品', ['轻奢名品'], 0],
  ['数码影音', ['数码影音'], 2],
]

const answers: Answers = {
  'MARKETINGTK/cardconfig/get'(call) {
    memberOf(call)
    return ok(
      themes.map(([assortName, names, activityStyle]) => {
        // Each name in themes must be known to findCategory, because the result is used unchecked
        // and the first category supplies the card's picture.
        const categories = names.map((name) => findCategory(name)!)
        return {
          categoryImageUrl: categories[0]!.picture,
          categoryPath: categories.map(({ id }) => id).join(),
          assortName,
          activityStyle,
        }
      }),
    )
  },

  /** Products in a promotion, at the price that the checkout charges. */
  'MARKETINGTK/cardconfig/singleget'(call) {
    memberOf(call)
    const { shop } = call
    // Filtering comes before firstProducts, so the three places go to products that really are
    // cheaper; an equal price drops out.
    const cheaper = cardGoods(shop).filter((goods) => Number(priceOf(shop, goods)) < Number(goods.price))
    return ok(
      firstProducts(cheaper, 3).map((goods) => ({
        singleCode: goods.code,
        singleTitle: goods.title,
        pic: goods.pictures[0]!,
        linkUrl: '',
        originPrice: Number(goods.originPrice),
        salesPrice: Number(goods.price),
        promoPrice: Number(priceOf(shop, goods)),
      })),
    )
  },
}

export default answers
