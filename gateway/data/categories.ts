/** A category with its subcategories; products belong to the third level. */
export interface Category {
  id: string
  name: string
  /** Relative to the image root. */
  picture: string
  /** From the first level down to this one. */
  path: Category[]
  /**
   * In display order, as they stand in the tree. Empty on the third level.
   */
  children: Category[]
}

/** Groups and their categories, each with its picture. */
const tree: Record<string, { picture: string; groups: Record<string, Record<string, string>> }> = {
  美妆护肤: {
    picture: 'makeup',
    groups: {
      面部护理: {
        洁面: 'cleanser',
        精华: 'serum',
        面霜: 'cream',
        面膜: 'mask',
        化妆水: 'toner',
        眼霜: 'eye-cream',
      },
      彩妆香水: { 口红: 'lipstick', 香水: 'perfume', 淡香水: 'perfume' },
      身体护理: { 身体乳: 'body', 护手霜: 'body', 精油: 'serum' },
      大牌中小样: {
        洁面旅行装: 'cleanser',
        洗发水旅行装: 'hair',
        精华旅行装: 'serum',
        面霜旅行装: 'cream',
        面膜旅行装: 'mask',
        眼霜旅行装: 'eye-cream',
        防晒旅行装: 'sunscreen',
        香水旅行装: 'perfume',
        口红旅行装: 'lipstick',
        牙膏旅行装: 'oral',
        护手霜旅行装: 'body',
        身体乳旅行装: 'body',
        一次性旅行用品: 'sample',
      },
      防晒修护: { 防晒霜: 'sunscreen', 晒后修护: 'body' },
      男士护理: { 男士洁面: 'men', 男士香水: 'men' },
    },
  },
  母婴奶粉: {
    picture: 'baby-bottle',
    groups: {
      婴儿奶粉: { 一段奶粉: 'milk-powder', 二段奶粉: 'milk-powder', 三段奶粉: 'milk-powder' },
      宝宝辅食: { 米粉果泥: 'baby-food' },
      尿裤湿巾: { 纸尿裤: 'diapers', 拉拉裤: 'diapers' },
      喂养玩乐: { 奶瓶: 'baby-bottle', 益智玩具: 'toy' },
    },
  },
  营养保健: {
    picture: 'health',
    groups: {
      基础营养: { 维生素: 'vitamin', 钙片: 'calcium', 鱼油: 'fish-oil' },
      肠胃肝脏: { 益生菌: 'probiotic', 护肝片: 'liver' },
      运动滋补: { 蛋白粉: 'protein', 成人奶粉: 'milk-powder' },
    },
  },
  食品酒水: {
    picture: 'food',
    groups: {
      酒水: { 红酒: 'red-wine', 起泡酒: 'sparkling-wine' },
      冲饮: { 咖啡: 'coffee', 茶: 'tea', 蜂蜜: 'honey' },
      零食粮油: { 巧克力: 'chocolate', 坚果: 'nuts', 橄榄油: 'olive-oil' },
    },
  },
  家居个护: {
    picture: 'home',
    groups: {
      洗护清洁: { 洗发水: 'hair', 洗手液: 'body' },
      口腔护理: { 牙膏: 'oral', 牙刷: 'oral' },
      居家生活: { 香薰: 'candle', 眼罩: 'eye-cream', 隐形眼镜: 'sunglasses', 宠物粮: 'pets' },
      数码影音: { 耳机: 'headphones', 游戏机: 'toy' },
      轻奢名品: {
        手提包: 'bags',
        钱包: 'bags',
        手表: 'watch',
        墨镜: 'sunglasses',
        运动鞋: 'shoes',
        高跟鞋: 'shoes',
        戒指: 'watch',
        行李箱: 'suitcase',
      },
    },
  },
}

/** Ids that links and content pages refer to. */
const fixedIds: Record<string, string> = {
  美妆护肤: 'fc6804de53f521320153f5e836180124',
  母婴奶粉: 'fc6804de53f521320153f5d2061c00ba',
  营养保健: 'fc6804de53f521320153f640690c039c',
  家居个护: 'fc6804de53f521320153f62fc01a034b',
  轻奢名品: 'fc6804de53f521320153f5f19690019c',
  口红: 'fc6804de53f521320153f5ee651d0178',
  精华: 'fc6804de53f521320153f5eb48fe0148',
  面霜: 'fc6804de53f521320153f5eb982b014c',
  洁面: 'fc6804de53f521320153f5ed01870163',
  大牌中小样: 'ff8080817be304f6017be30cdbb201c7',
}

/**
 * Filled by `add` while `departments` is built, parents before their children: a department, its
 * first group, that group's categories, then the next group. Its length numbers the next category,
 * so it has to exist before the first call and nothing may be removed while the tree is built.
 */
export const allCategories: Category[] = []

/**
 * Creates a category, links it to its parent and registers it. The parent must already be
 * complete, because its path is copied here; without a parent the category becomes a first level.
 */
function add(name: string, picture: string, parent?: Category): Category {
  // The position in the list as four hex digits. 面膜 is the sixth to be added, so five entries give
  // 6 and '0006'. Names with a fixed id use up a position too, so a new entry in the middle of the
  // tree shifts the generated ids of all that follow.
  const number = (allCategories.length + 1).toString(16).padStart(4, '0')
  const category: Category = {
    id: fixedIds[name] ?? `fc6804de53f521320153f5a00000${number}`,
    name,
    picture: `category/${picture}.webp`,
    path: [],
    children: [],
  }
  // Set after the object exists, because the path ends with the category itself. That makes the
  // object circular: JSON.stringify would throw on it, so pick fields before sending one.
  category.path = [...(parent?.path ?? []), category]
  parent?.children.push(category)
  allCategories.push(category)
  return category
}

/** The five categories of the first level. */
export const departments = Object.entries(tree).map(([name, { picture, groups }]) => {
  const department = add(name, picture)
  for (const [groupName, categories] of Object.entries(groups)) {
    // A group has no picture of its own and borrows that of its first category: 面部护理 shows
    // 'cleanser'. Reordering a group can therefore change its picture, and a group needs at least
    // one category.
    const group = add(groupName, Object.values(categories)[0]!, department)
    for (const [categoryName, categoryPicture] of Object.entries(categories)) add(categoryName, categoryPicture, group)
  }
  return department
})

/**
 * Accepts either form, since coupons name categories while links may carry ids. Undefined if
 * nothing matches; with a duplicate name the one added first wins.
 */
export const findCategory = (nameOrId: string) =>
  allCategories.find((category) => category.id === nameOrId || category.name === nameOrId)

/** The ids or names from the first level down to the category, as services send them. */
export const pathOf = ({ path }: Category, part: 'id' | 'name') => path.map((level) => level[part]).join(':')
