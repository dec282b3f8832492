/** The shop's brands. All are invented. */
export interface Maker {
  id: string
  name: string
  englishName: string
  country: string
  /** Relative to the image root. */
  flag: string
  summary: string
}

/**
 * The keys also type the country column below, so a brand from a country without a flag here fails
 * to compile.
 */
const flags = {
  德国: 'de',
  法国: 'fr',
  日本: 'jp',
  韩国: 'kr',
  澳大利亚: 'au',
  新西兰: 'nz',
  荷兰: 'nl',
  瑞士: 'ch',
  英国: 'gb',
  美国: 'us',
  加拿大: 'ca',
  意大利: 'it',
  西班牙: 'es',
  泰国: 'th',
  中国: 'cn',
}

/**
 * The order of the rows decides the ids, so append new brands at the end; an insertion would
 * renumber those after it. Coupon batches refer to brands by the first column, so a rename has to
 * be made there too.
 */
const table: [name: string, englishName: string, country: keyof typeof flags, summary: string][] = [
  ['薇茉岚', 'Velmolan', '法国', '来自普罗旺斯小镇的护肤工坊，以花水与植物油为基底，配方简单，适合日常使用。'],
  ['咲依里', 'Sakiyori', '日本', '专注敏感肌的低刺激护理，每一支都标明全部成分与用途。'],
  ['海弥露', 'Haemiru', '韩国', '用济州海盐与绿藻做水润护肤，质地轻薄，四季可用。'],
  ['诺瀚森', 'Nohansen', '德国', '药师世家创立的基础护理品牌，讲究浓度与稳定。'],
  ['澳蕊恩', 'Aoruien', '澳大利亚', '牧场与药房之间长大的家庭营养品牌，每批次留样可查。'],
  ['奇岚巢', 'Kilannest', '新西兰', '草饲奶源直供，从牧场到罐装不超过四十八小时。'],
  ['途薇兰', 'Tuvelan', '荷兰', '北海边的婴幼儿用品品牌，圆角设计，无多余装饰。'],
  ['阿尔岚达', 'Alrlanda', '瑞士', '山地小厂，做小批量的滋养品与精密小物。'],
  ['奥肯栖', 'Oakensey', '英国', '伦敦东区的香氛与茶叶铺，配方沿用手写的小本子。'],
  ['枫诺里', 'Maplenoly', '加拿大', '从枫林与深海取材，做全家人的营养补充。'],
  ['百芮禾', 'Brairehe', '美国', '给运动人群的营养与装备，用料清楚，口味克制。'],
  ['维涅栖', 'Vignesey', '意大利', '皮具与橄榄园出身的生活品牌，一件东西用十年。'],
  ['索碧岚', 'Solbilan', '西班牙', '地中海阳光下的食物与配饰，色彩明亮。'],
  ['派莎町', 'Paishating', '泰国', '清迈的草本与香薰工坊，手工灌装。'],
  ['禾小栖', 'Hexiaoxi', '中国', '禾岚栖町自有品牌，日用之物，好用不贵。'],
]

/**
 * Ids count up from 2101 by row: 薇茉岚 at index 0 gets '2101', 禾小栖 at index 14 gets '2115'.
 */
export const makers: Maker[] = table.map(([name, englishName, country, summary], index) => ({
  id: String(2101 + index),
  name,
  englishName,
  country,
  flag: `flag/${flags[country]}.svg`,
  summary,
}))
