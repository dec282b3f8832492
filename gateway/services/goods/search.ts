/*
 * Searches a shop's products and feeds the search page: results, filter choices, suggestions, hot
 * words and brand details. A search turns its conditions into a list of tests, splits the search
 * text into tokens, scores what passes and sorts it. Suggestions run that same search for each
 * word to get its count. Nothing is stored here; each call works on the shop's current products.
 */
import type { GoodsSearchFields, NamedEntry } from '../../../src/common/goods/listRecords'
import { allCategories } from '../../data/categories'
import { makers } from '../../data/makers'
import { ok, pageOf, Refusal, splitList, type Answers, type Shop } from '../../kit'
import { allGoods, priceOf, promotionsOf, type Goods } from '../../model/goods/goods'
import { listItem } from '../../model/goods/listItem'
import { coversGoods, findBatch } from '../../model/wallet/coupons'

type Conditions = Partial<Record<keyof GoodsSearchFields, string>>

/** Tokenizes a search text: Latin words and numbers whole, Chinese as overlapping pairs of characters. */
function partsOf(text: string) {
  // Anything that is neither Latin, a digit, one of ".+-" nor Chinese only separates runs, so
  // "A2奶粉" gives "a2" and "奶粉". Text without a single run gives an empty list.
  const runs = text.toLowerCase().match(/[a-z0-9.+-]+|\p{Script=Han}+/gu) ?? []
  // Pairs stand in for word boundaries, which Chinese doesn't write: 婴儿奶粉 becomes 婴儿, 儿奶 and 奶粉.
  // Runs of one or two characters stay whole.
  return runs.flatMap((run) =>
    /^\p{Script=Han}{3,}$/u.test(run) ? Array.from({ length: run.length - 1 }, (_, at) => run.slice(at, at + 2)) : run,
  )
}

/** Departments are left out; otherwise every toy would match "milk powder". */
const searchText = ({ title, code, maker, category }: Goods) =>
  [title, code, maker.englishName, maker.country, ...category.path.slice(1).map(({ name }) => name)]
    .join(' ')
    .toLowerCase()

/** The share of the tokens that a product matches. Up to two tokens must all match; of more, three quarters. */
function likeness(goods: Goods, parts: string[]) {
  // Already in lower case, like the tokens, so the plain comparison below ignores case.
  const text = searchText(goods)
  // The list must not be empty, or this divides zero by zero; findAll skips the call in that case.
  const share = parts.filter((part) => text.includes(part)).length / parts.length
  // With three tokens, two hits give 0.67 and fail, so all three are needed; with four, three hits
  // just reach 0.75. Zero marks a product that findAll drops.
  return share < (parts.length <= 2 ? 1 : 0.75) ? 0 : share
}

/** One filter for each condition that was sent. */
function testsOf(shop: Shop, conditions: Conditions): ((goods: Goods) => boolean)[] {
  // Builds a test that passes when the product has at least one of the wanted values. Without
  // wanted values it gives false, which is removed at the end and so doesn't narrow the search.
  const oneOf = (names: string | undefined, read: (goods: Goods) => string[]) => {
    const wanted = splitList(names)
    return wanted.length > 0 && ((goods: Goods) => read(goods).some((name) => wanted.includes(name)))
  }
  const hasPromotion = (id: string | undefined) =>
    !!id && ((goods: Goods) => promotionsOf(shop, goods).some((promotion) => promotion.id === id))
  const { salesPriceMin, salesPriceMax, integralListId } = conditions
  // Looked up once here rather than for each product. An unknown batch code still creates a test
  // below, and that test fails for every product.
  const batch = findBatch(shop, conditions.batchCode ?? '')
  // Only the last id of a path counts.
  const categoryIds = splitList(conditions.categoryIds).map((path) => path.split(':').at(-1))
  // Different conditions must all hold, while the values within one are alternatives. The price
  // limits compare what priceOf gives, so a promotion can move a product into or out of the range.
  // A limit of "0" is non-empty text and still makes a test.
  const tests = [
    conditions.isHaveGoods === 'true' && (({ stock }: Goods) => stock > 0),
    oneOf(conditions.singleCodes?.toUpperCase(), ({ code }) => [code]),
    oneOf(categoryIds.join(), ({ category }) => category.path.map(({ id }) => id)),
    oneOf(conditions.categoryName, ({ category }) => category.path.map(({ name }) => name)),
    oneOf(conditions.brandName, ({ maker }) => [maker.name, maker.englishName]),
    oneOf(conditions.brandIds, ({ maker }) => [maker.id]),
    oneOf(conditions.sourceAreas, ({ maker }) => [maker.country]),
    oneOf(conditions.mergeWarehoseId, ({ warehouse }) => [warehouse.mergedId, warehouse.id]),
    oneOf(conditions.storehouseId, ({ warehouse }) => [warehouse.mergedId, warehouse.id]),
    !!salesPriceMin && ((goods: Goods) => Number(priceOf(shop, goods)) >= Number(salesPriceMin)),
    !!salesPriceMax && ((goods: Goods) => Number(priceOf(shop, goods)) <= Number(salesPriceMax)),
    conditions.isActivityType === 'Y' && ((goods: Goods) => promotionsOf(shop, goods).length > 0),
    hasPromotion(conditions.activityId),
    hasPromotion(conditions.promoId),
    !!conditions.batchCode && ((goods: Goods) => !!batch && goods.takesCoupons && coversGoods(batch, goods)),
    conditions.isBalance === '1' && (({ warehouse }: Goods) => warehouse.balanceShare > 0),
    conditions.isStrictSelection === 'Y' && (({ isStrictSelection }: Goods) => isStrictSelection),
    conditions.isIntegral === '1' && (({ pointsOffer }: Goods) => !!pointsOffer),
    !!integralListId && (({ pointsOffer }: Goods) => pointsOffer?.listId === integralListId),
  ]
  // Unsent conditions left false in the list, and findAll calls every entry as a function.
  return tests.filter((test) => test !== false)
}

/** The default order mixes products of all kinds. */
const mix = ({ code }: Goods) => (Number(code.replace(/\D/g, '')) * 7919) % 10007

function orderOf(shop: Shop, { sortType, sortViewType }: Conditions): (first: Goods, second: Goods) => number {
  if (sortType === '3' || sortType === '6') {
    // Only the text "false" turns the order to dearest first; a missing value means cheapest
    // first.
    const turn = sortViewType === 'false' ? -1 : 1
    return (first, second) => turn * (Number(priceOf(shop, first)) - Number(priceOf(shop, second)))
  }
  if (sortType === '10' || sortType === '11') return (first, second) => second.sales.all - first.sales.all
  if (sortType === '1') return (first, second) => second.updatedAt - first.updatedAt
  // Products in stock come first. Within each group mix depends on the code alone, so the order
  // looks random but stays the same between pages: codes with the digits 1 and 2 give 7919 and
  // 5831, which puts the first one ahead.
  return (first, second) => Number(second.stock > 0) - Number(first.stock > 0) || mix(second) - mix(first)
}

/**
 * Returns all matches, sorted but not paged, because callers need the total and the filter choices
 * too.
 */
function findAll(shop: Shop, conditions: Conditions) {
  const tests = testsOf(shop, conditions)
  const parts = partsOf(conditions.searchKey ?? '')
  const order = orderOf(shop, conditions)
  // Products that aren't on sale appear only when asked for by code. Without tokens each product
  // scores 1, so relevance ties and the chosen order decides. The last comparison by code settles
  // remaining ties, which keeps products from moving between pages.
  return allGoods(shop)
    .filter((goods) => (goods.state === 'selling' || conditions.singleCodes) && tests.every((test) => test(goods)))
    .map((goods) => ({ goods, likeness: parts.length ? likeness(goods, parts) : 1 }))
    .filter((found) => found.likeness > 0)
    .sort(
      (first, second) =>
        // Without a sort type, relevance to the search word comes first.
        (conditions.sortType ? 0 : second.likeness - first.likeness) ||
        order(first.goods, second.goods) ||
        (first.goods.code < second.goods.code ? -1 : 1),
    )
    .map(({ goods }) => goods)
}

/** Distinct values, the most frequent first. */
function entries(goods: Goods[], read: (goods: Goods) => NamedEntry): NamedEntry[] {
  // Grouped by id and copied down to id and name, so the rest of a maker or category doesn't reach
  // the client. The sort is stable, so equal counts keep the order in which the values first
  // appeared.
  const counts = new Map<string, { entry: NamedEntry; count: number }>()
  for (const one of goods) {
    const { id, name } = read(one)
    const known = counts.get(id)
    if (known) known.count++
    else counts.set(id, { entry: { id, name }, count: 1 })
  }
  return [...counts.values()].sort((first, second) => second.count - first.count).map(({ entry }) => entry)
}

/** Search suggestions: categories and brands, with the product names that contain them. */
function associate(shop: Shop, typed: string, size: number) {
  const key = typed.trim().toLowerCase()
  // The second word of each title serves as the product's name, so titles must contain a space.
  // The Set removes names that several products share.
  const names = [...new Set(allGoods(shop).map(({ title }) => title.split(' ')[1]!))]
  const words = [...allCategories, ...makers].map(({ name }) => name)
  // Merged through a Set once more, as a product name can equal a category or brand.
  const fitting = [...new Set([...words, ...names])].filter((word) => word.toLowerCase().includes(key))
  // Shorter words come first, being closest to what was typed. The cut to size precedes the
  // counting, because each count is a full search.
  return fitting
    .sort((first, second) => first.length - second.length)
    .slice(0, size)
    .map((name) => ({
      name,
      count: findAll(shop, { searchKey: name }).length,
      list: names
        .filter((longer) => longer !== name && longer.includes(name))
        .slice(0, 3)
        .map((longer) => ({ name: longer })),
    }))
}

/**
 * The words of hotSortList must be names of existing categories, since their pictures are read
 * from the match unchecked.
 */
const answers: Answers = {
  'SEARCHHK/search/v2/findListByParamsWap'({ shop, fields }) {
    const conditions: Conditions = fields
    const found = findAll(shop, conditions)
    // Without a page size, a search by codes returns everything found and any other search 50
    // products. A size of "0" counts as not sent.
    const size = Number(conditions.pageSize) || (conditions.singleCodes ? found.length : 50)
    // Missing, zero, negative and non-numeric pages all become the first page.
    const page = Math.max(1, Number(conditions.currentPage) || 1)
    // The filter choices are gathered from all matches rather than from the current page, so they
    // don't change while paging.
    return ok({
      cbls: pageOf(found, page, size, 100).map((goods) => listItem(shop, goods)),
      totalsNum: found.length,
      brandNames: entries(found, ({ maker }) => maker),
      categoryNames: entries(found, ({ category }) => category),
      areaNames: entries(found, ({ maker }) => ({ id: maker.country, name: maker.country })),
      mergeWarehoseNames: entries(found, ({ warehouse }) => ({ id: warehouse.mergedId, name: warehouse.mergedName })),
      mm: '2 < 75%',
      searchKey: conditions.searchKey ?? '',
    })
  },

  'SEARCHHK/search/v2/findAssociateKeyWordByAssociateWAP': ({ shop, fields }) =>
    ok(associate(shop, fields.searchKey, Number(fields.pageSize) || 10)),

  'MARKETINGTK/content/v1/hotword/listV3': () =>
    ok({
      hotWordList: ['烟酰胺精华', '益生菌', '防晒', '婴儿奶粉', '口红', '咖啡豆', '行李箱'].map((wordName) => ({
        wordName,
      })),
      hotSortList: ['面霜', '纸尿裤', '维生素', '红酒', '香薰', '手提包'].map((wordName) => ({
        wordName,
        imgUrl: allCategories.find(({ name }) => name === wordName)!.picture,
      })),
      hotbrandList: makers
        .slice(0, 8)
        .map(({ id, name }) => ({ dataId: id, wordName: name, imgUrl: `brand/${id}.svg` })),
    }),

  'PRODUCTTK/brand/v1/findInfo'({ fields }) {
    const maker = makers.find(({ id }) => id === fields.id)
    if (!maker) throw new Refusal('品牌不存在')
    return ok({
      name: maker.name,
      engName: maker.englishName,
      summary: maker.summary,
      imageWebUrl: 'banner/beauty.webp',
    })
  },
}

export default answers
