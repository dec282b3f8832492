// What the operators would upload for the stand-in's campaign pages (gateway/activityPages/campaigns.ts).
import { bannerPicture, campaignGround, drawObject, group, mix, picture } from '../draw.mjs'
import { bare, packed, tints } from '../kinds.mjs'

const CREAM = '#FFF3D6'
const RED = '#D91E2E'

/**
 * The words go into the markup as they are, so a & or < in them would break the SVG. y is the
 * baseline, and nothing is wrapped or measured, so the caller picks a size that fits.
 */
const text = (words, x, y, size, fill, { weight = 700, anchor = 'start', spacing = 0 } = {}) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-size="${size}" font-weight="${weight}" letter-spacing="${spacing}" text-anchor="${anchor}" fill="${fill}">${words}</text>`
const centred = (words, x, y, size, fill, more) => text(words, x, y, size, fill, { anchor: 'middle', ...more })
const light = { weight: 400 }
const box = (x, y, width, height, radius, fill, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`
/**
 * A radius of half the height makes both ends round. The letters are half as high as the pill,
 * with the baseline at 68% of it: a height of 56 gives size 28, about 38 below the top. The width
 * does not adapt to the words.
 */
const pill = (words, x, y, width, height, fill = RED, ink = '#fff') =>
  box(x, y, width, height, height / 2, fill) + centred(words, x + width / 2, y + height * 0.68, height * 0.5, ink)
/**
 * Runs from top to bottom of the shape it fills. Ids are shared by the whole SVG, so two gradients
 * in one picture need different ones.
 */
const gradient = (id, from, to) =>
  `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`
/**
 * The id is fixed, so a picture can use this once. Only the outline of the shape counts; its fill
 * does not show.
 */
const clipped = (shape, content) => `<clipPath id="edge">${shape}</clipPath><g clip-path="url(#edge)">${content}</g>`
const rounded = (width, height, content, radius = 20) =>
  picture(width, height, clipped(box(0, 0, width, height, radius, '#000'), content))
/**
 * The path reaches 10 units from its centre in four directions, so size is the reach of a point:
 * 13 scales it by 1.3.
 */
const star = (x, y, size, fill = CREAM, opacity = 1) =>
  `<path transform="translate(${x} ${y}) scale(${size / 10})" d="M0-10Q1.5-1.5 10 0 1.5 1.5 0 10-1.5 1.5-10 0-1.5-1.5 0-10z" fill="${fill}" opacity="${opacity}"/>`

/**
 * Packed kinds keep their tint names second, bare kinds first. The first name is the tint that
 * goods.mjs gives to picture 1 of the kind, so a card matches its main product. A kind in neither
 * table throws.
 */
const tintOf = (kind) => tints[(packed[kind]?.[1] ?? bare[kind][0]).split(' ')[0]]
const inkOf = (tint) => mix(tint[2], '#1B0B33', 0.72)
/**
 * Uses the first two colours of a tint, while inkOf takes the third for the words. floor is the y
 * of the pale ground at both sides; the curve rises 15 above it in the middle, half of its control
 * point's 30.
 */
const tinted = ([from, to], width, height, floor) =>
  `${gradient('tint', from, to)}${box(0, 0, width, height, 0, 'url(#tint)')}<path d="M0 ${floor}q${width / 2}-30 ${width} 0V${height}H0z" fill="#fff" opacity=".4"/>`

/** Light, background, heading, line, and five things from left to right. The lower edge has the page's background. */
const headers = {
  life: [
    '#FF9A6B',
    '#D91E2E',
    '品质生活节',
    '全球好物 领券再减',
    'coffee-1 suitcase-2 wrapped-gift headphones-1 red-wine-2',
  ],
  beauty: ['#D08BFF', '#6410D6', '全球美妆周', '大牌护肤 彩妆香氛', 'toner-1 cream-2 perfume-1 lipstick-1 serum-3'],
  beans: ['#FFB45C', '#C2410C', '福豆加码日', '领福豆 下单当钱花', 'honey-1 coin wrapped-gift coin nuts-2'],
  packet: ['#FF8FA3', '#C81E4B', '红包狂欢会场', '边逛边领 好物不停', 'mask-2 coin red-envelope teddy-bear perfume-3'],
  friends: [
    '#7FD6B0',
    '#0A6B48',
    '老友回馈季',
    '好久不见 好礼已备好',
    'tea-2 honey-1 wrapped-gift candle-1 olive-oil-1',
  ],
  member: ['#8FB8FF', '#1F4FBF', '会员福利日', '精选好物 会员专享', 'fish-oil-1 watch-1 crown handbag-2 cologne-3'],
}

/**
 * Paints from back to front: glow, rays, fade, stars, stage, things, title and line. The fade
 * comes before the stars and the stage so that they keep their full colour. It is solid from 90%
 * of its 150, at y 605, just below the stage, which ends at 599.
 */
function header([glow, ground, heading, line, names]) {
  const [farLeft, left, middle, right, farRight] = names.split(' ')
  // Twelve wedges turn about 375,440. At a length of 700 they pass the farthest corner, 578 away,
  // so their outer ends stay out of sight.
  const rays = Array.from(
    { length: 12 },
    (_, ray) => `<path transform="rotate(${ray * 30} 375 440)" d="M375 440l-70-700h140z"/>`,
  )
  const paint = `<radialGradient id="glow" cx=".5" cy=".62" r=".62"><stop stop-color="${glow}"/><stop offset="1" stop-color="${ground}"/></radialGradient>
    <linearGradient id="fade" x2="0" y2="1"><stop stop-color="${ground}" stop-opacity="0"/><stop offset=".9" stop-color="${ground}"/></linearGradient>`
  const stage = `<path d="M55 535v22a320 42 0 0 0 640 0v-22z" fill="${mix(ground, CREAM, 0.45)}"/><ellipse cx="375" cy="535" rx="320" ry="42" fill="${mix(glow, CREAM, 0.75)}"/>`
  const stars = [
    [70, 300, 16],
    [120, 360, 9],
    [668, 120, 13],
    [640, 330, 10],
    [700, 270, 7],
    [150, 96, 8],
  ]
  // Six characters at 88 take about 550 of the 750, five at 100 about 520. The title is drawn
  // twice, first a dark copy 7 lower, which becomes the shadow of the gold one.
  const title = (y, fill) => centred(heading, 375, y, heading.length > 5 ? 88 : 100, fill, { weight: 900, spacing: 4 })
  return picture(
    750,
    620,
    paint +
      gradient('gold', '#FFFFFF', '#FFE2A0') +
      box(0, 0, 750, 620, 0, 'url(#glow)') +
      `<g fill="#fff" opacity=".06">${rays.join('')}</g>` +
      box(0, 470, 750, 150, 0, 'url(#fade)') +
      stars.map((place) => star(...place)).join('') +
      stage +
      group([
        [farLeft, 132, 536, 170],
        [farRight, 618, 536, 178],
        [left, 236, 552, 150],
        [right, 516, 552, 150],
        [middle, 375, 562, 236],
      ]) +
      title(211, mix(ground, '#1B0B33', 0.4)) +
      title(204, 'url(#gold)') +
      pill(line, 200, 238, 350, 56, CREAM, ground),
  )
}

const titles = {
  coupons: ['领券专区', '先领券 再下单'],
  moreCoupons: ['加码神券', '大额好券 限时领取'],
  beans: ['福豆好礼', '领到的福豆 下单可抵扣'],
  top: ['C位好物', '各馆人气单品'],
  flip: ['精品翻翻看', '好物轮番登场'],
  fame: ['口碑爆款', '左右滑动 发现更多'],
  flash: ['限时秒杀', '整点开抢 手慢无'],
  play: ['嗨玩专区', '拼团砍价 越玩越省'],
  halls: ['主题分会场', '一站逛遍全球'],
  picks: ['买手推荐', '用过才推荐'],
  skincare: ['护肤热卖', '从清洁到修护'],
  makeup: ['彩妆香氛', '点亮每一天'],
  body: ['身体洗护', '从头到脚好好呵护'],
  group: ['拼团好价', '叫上朋友一起买'],
  must: ['必买清单', '照着买 不出错'],
  brands: ['品牌特卖', '海外品牌 原装直采'],
  discount: ['折扣精选', '好价好物 一次带走'],
  sets: ['成套更省心', '搭配好的整套方案'],
  featured: ['今日主推', '本场值得买'],
  hot: ['热卖榜单', '大家都在买'],
  stock: ['囤货专区', '常用好物 趁现在'],
  family: ['全家囤货', '一次备齐一整季'],
  turning: ['惊喜翻牌', '每次翻开都不一样'],
  categories: ['分类逛好物', '按品类慢慢挑'],
  end: ['禾岚栖町', '全球好物 保税直发'],
}

/**
 * side is the distance from the middle to the first star. It grows by 24 for each character, about
 * half a glyph of 44 with its spacing, so the star stays some 38 clear of the heading: four
 * characters give 132, five give 156.
 */
function title([heading, line]) {
  const side = heading.length * 24 + 36
  const ornament = (turn) =>
    star(375 + turn * side, 56, 13) +
    star(375 + turn * (side + 26), 56, 7, CREAM, 0.8) +
    box(375 + turn * (side + 84) - 40, 55, 80, 2, 1, CREAM, 'opacity=".5"')
  const words =
    centred(heading, 375, 72, 44, 'url(#gold)', { weight: 900, spacing: 3 }) +
    centred(line, 375, 110, 23, '#fff', { weight: 400, spacing: 2 })
  return picture(750, 130, gradient('gold', '#FFFFFF', '#FFE2A0') + ornament(-1) + ornament(1) + words)
}

const parts = {
  food: '环球美食',
  wine: '微醺酒馆',
  health: '营养保健',
  baby: '母婴好物',
  home: '居家个护',
  luxury: '轻奢名品',
}
const partTitle = (name) => picture(750, 110, centred(`— ${name} —`, 375, 74, 34, '#fff', { spacing: 2 }))

/** Name and line of a card, by the kind of product. */
const cards = {
  serum: ['焕亮精华', '一滴透亮'],
  cream: ['修护面霜', '整夜锁水'],
  mask: ['补水面膜', '每周两片'],
  toner: ['柔润化妆水', '清爽好吸收'],
  cleanser: ['温和洁面', '净澈不紧绷'],
  'eye-cream': ['紧致眼霜', '熬夜也有神'],
  lipstick: ['丝绒口红', '显白好气色'],
  perfume: ['沙龙香水', '留香一整天'],
  cologne: ['清新淡香', '通勤也合适'],
  sunscreen: ['清透防晒', '四季都要涂'],
  'body-lotion': ['身体乳', '柔润不黏腻'],
  'hand-cream': ['护手霜', '随身带一支'],
  shampoo: ['洗护发', '蓬松有光泽'],
  'essential-oil': ['植物精油', '睡前放松'],
  coffee: ['精品咖啡', '产地新鲜烘焙'],
  tea: ['英式好茶', '午后来一杯'],
  chocolate: ['巧克力', '小批量手作'],
  nuts: ['每日坚果', '原味轻烘'],
  honey: ['天然蜂蜜', '来自山野'],
  'red-wine': ['产区红酒', '酒庄直采'],
  'fish-oil': ['深海鱼油', '每日一粒'],
  vitamin: ['维生素', '补足每一天'],
  headphones: ['无线耳机', '沉浸好声音'],
  suitcase: ['轻量行李箱', '说走就走'],
  handbag: ['真皮手袋', '通勤百搭'],
  watch: ['经典腕表', '简约耐看'],
  candle: ['香薰蜡烛', '家的味道'],
  sneakers: ['运动鞋', '轻盈好走'],
}

/** A category's card with its name on top and its products below. */
function card(kind, width, height) {
  // A kind needs an entry here as well as in packed or bare, or the card throws.
  const [name, line] = cards[kind]
  const tint = tintOf(kind)
  const [middle, foot] = [width / 2, height - 74]
  const isWide = width > 300
  // The smaller of two limits: the height left beside words and button, and a share of the width.
  // A half card allows 200 by height and 298 by width, so 200 is used; a jar there is held to
  // 173.5. In a tall card the width decides, with about 167 against 193.
  const size = Math.min(height - (isWide ? 200 : 172), width * (packed[kind]?.[0] === 'jar' ? 0.5 : 0.86))
  // Wide cards (half and poster) also need pictures 2 and 4 of the kind. These are smaller, at 70%
  // of the size, and stand 8 higher than the main product.
  const beside = isWide
    ? [
        [`${kind}-2`, middle - 92, foot - 8, size * 0.7],
        [`${kind}-4`, middle + 92, foot - 8, size * 0.7],
      ]
    : []
  const button = isWide ? 190 : 140
  return rounded(
    width,
    height,
    tinted(tint, width, height, foot - 26) +
      centred(name, middle, isWide ? 60 : 50, isWide ? 36 : 29, inkOf(tint)) +
      centred(line, middle, isWide ? 96 : 82, isWide ? 24 : 21, inkOf(tint), light) +
      group([...beside, [`${kind}-1`, middle, foot, size]]) +
      pill('立即抢购', middle - button / 2, height - 60, button, 44),
  )
}

/**
 * Width, height and kinds. A kind may stand under several sizes, since the size is part of the
 * file name, as in half-serum and tall-serum.
 */
const sizes = {
  half: [
    347,
    400,
    'serum cream mask toner cleanser eye-cream lipstick perfume cologne sunscreen body-lotion hand-cream shampoo essential-oil coffee red-wine headphones suitcase handbag watch candle sneakers',
  ],
  third: [226, 300, 'tea chocolate nuts honey fish-oil vitamin'],
  tall: [194, 365, 'serum perfume lipstick toner sunscreen cleanser'],
  poster: [375, 452, 'perfume serum cream lipstick mask'],
}

const brands = {
  2101: ['薇茉岚', 'Velmolan', 'serum'],
  2102: ['咲依里', 'Sakiyori', 'toner'],
  2103: ['海弥露', 'Haemiru', 'mask'],
  2104: ['诺瀚森', 'Nohansen', 'cleanser'],
  2109: ['奥肯栖', 'Oakensey', 'perfume'],
  2114: ['派莎町', 'Paishating', 'essential-oil'],
}

function brand([name, englishName, kind]) {
  const tint = tintOf(kind)
  const logo = `<text x="113" y="246" font-family="Noto Sans CJK SC" font-weight="700" font-size="30" text-anchor="middle" fill="${inkOf(tint)}">${englishName}</text>`
  const top =
    tinted(tint, 226, 206, 160) +
    group([
      [`${kind}-2`, 78, 180, 116],
      [`${kind}-1`, 140, 190, 160],
    ])
  return rounded(226, 300, top + box(0, 206, 226, 94, 0, '#fff') + logo + centred(name, 113, 280, 22, '#6E6E76', light))
}

const banners = {
  food: ['peach lemon', 'coffee-1 olive-oil-1 chocolate-2', '环球美食馆', '把世界的味道搬回家', '去逛逛'],
  health: ['mint sky', 'vitamin-3 protein-2 fish-oil-1', '营养保健馆', '全家的每日营养', '去逛逛'],
  baby: ['sky lilac', 'milk-powder-1 diapers-2 toy-1', '母婴好物馆', '奶粉尿裤 安心囤', '去逛逛'],
  home: ['sand peach', 'shampoo-3 hand-soap-1 candle-1', '居家个护馆', '让日常更舒服一点', '去逛逛'],
  beauty: ['rose lilac', 'toner-1 serum-3 cream-2', '全球美妆周', '大牌护肤 彩妆香氛', '进会场'],
  night: ['lilac sky', 'serum-1 toner-4 eye-cream-2', '夜间修护', '睡一觉 好状态回来', '立即抢购'],
  scent: ['rose peach', 'cologne-4 perfume-2 perfume-1', '寻香之旅', '找到你的那一支', '立即抢购'],
  travel: ['mint lemon', 'sunscreen-1 cleanser-2 cream-3', '大牌中小样', '先试再买 出行好带', '立即抢购'],
  bargain: ['lemon peach', 'wrapped-gift headphones-1 coin', '砍价享好礼', '邀好友 砍到底价', '去砍价'],
}
/**
 * Takes the outer svg tag off a finished picture and nests the content, read as 702 by 280, in a
 * frame 710 wide. The g flag is what removes both the opening and the closing tag. The content
 * grows to about 283 high, and rounded cuts off what passes 280.
 */
const inner = (svg) =>
  `<svg width="710" height="284" viewBox="0 0 702 280">${svg.replace(/^<svg[^>]*>|<\/svg>$/g, '')}</svg>`
const banner = (plan) => rounded(710, 280, inner(bannerPicture(plan, true)))

const entrances = {
  couponCentre: ['领券中心', '更多好券', 'admission-tickets', 'rose'],
  myCoupons: ['我的券包', '查看已领', 'purse', 'lemon'],
  groups: ['超值拼团', '人多更便宜', 'shopping-bags', 'sky'],
  ranking: ['热销榜单', '跟着大家买', 'trophy', 'lemon'],
}

function entrance([name, line, object, tintName]) {
  const tint = tints[tintName]
  const words = text(name, 26, 72, 34, inkOf(tint)) + text(`${line} ›`, 26, 114, 24, inkOf(tint), light)
  return rounded(347, 160, tinted(tint, 347, 160, 132) + words + group([[object, 268, 140, 116]]))
}

/** Amount, threshold and name by batch, as in gateway/data/coupons.ts. */
const coupons = {
  third: { 30230001: [15, 129, '全场通用'], 30230002: [40, 299, '全场通用'], 30230003: [90, 599, '全场通用'] },
  half: { 30230004: [25, 169, '美妆护肤'], 30230005: [60, 399, '美妆护肤'] },
  wide: { 30230006: [150, 999, '会场大额券'], 45621675: [10, 88, '活动会场券'] },
}

/**
 * Both parts are one text, so x centres the sign and the number together, whatever the number of
 * digits. At size 80 the sign has 33.6.
 */
const amount = (yuan, x, y, size) =>
  `<text x="${x}" y="${y}" font-family="Noto Sans CJK SC" font-weight="900" text-anchor="middle" fill="#FB3737"><tspan font-size="${size * 0.42}">¥</tspan><tspan font-size="${size}">${yuan}</tspan></text>`

/**
 * In the mask, white shows the paper, and the circles, black by default, hide it, so the notches
 * are really transparent. The dashed line joins the first two notches and is masked too, so it
 * stops at their edge. The content is added outside the masked group and is not cut.
 */
function ticket(shape, notches, content) {
  const holes = notches.map(([x, y]) => `<circle cx="${x}" cy="${y}" r="11"/>`).join('')
  const line = `<path d="M${notches[0]}L${notches[1]}" stroke="#F2B8A0" stroke-width="2" stroke-dasharray="7 6"/>`
  const paper = box(...shape, 20, 'url(#paper)')
  return `${gradient('paper', '#FFFFFF', '#FFEBD2')}<mask id="holes">${box(...shape, 20, '#fff')}${holes}</mask><g mask="url(#holes)">${paper}${line}</g>${content}`
}

/**
 * The keys must match those of coupons and of the widths in draw, which picks a drawing by them.
 */
const couponPictures = {
  third: ([yuan, from, name]) =>
    picture(
      226,
      240,
      ticket(
        [0, 0, 226, 240],
        [
          [0, 166],
          [226, 166],
        ],
        amount(yuan, 113, 84, 80) +
          centred(`满${from}元可用`, 113, 120, 24, RED) +
          centred(name, 113, 150, 21, '#6E6E76', light) +
          pill('立即领取', 33, 180, 160, 46),
      ),
    ),
  // The notches part the ticket at x 246. The amount and words are centred on 123, the middle of
  // the left part, and the circle on 297, the middle of the right.
  half: ([yuan, from, name]) =>
    picture(
      347,
      160,
      ticket(
        [0, 0, 347, 160],
        [
          [246, 0],
          [246, 160],
        ],
        amount(yuan, 123, 80, 76) +
          centred(`满${from}元可用`, 123, 113, 24, RED) +
          centred(name, 123, 142, 21, '#6E6E76', light) +
          `<circle cx="297" cy="80" r="34" fill="${RED}"/>` +
          centred('领', 297, 92, 32, '#fff'),
      ),
    ),
  // The paper leaves 20 free on each side and 16 below, so the lower notch is at 154, not 170. The
  // stub from 530 to 730 has its middle at 630, and so has the button.
  wide: ([yuan, from, name]) =>
    picture(
      750,
      170,
      ticket(
        [20, 0, 710, 154],
        [
          [530, 0],
          [530, 154],
        ],
        amount(yuan, 150, 110, 92) +
          text(name, 280, 68, 34, '#1A1A1A') +
          text(`满${from}元可用`, 280, 112, 26, RED, light) +
          pill('立即领取', 552, 49, 156, 56),
      ),
    ),
}

/**
 * A panel with 20 free on each side and 16 below. Only the tinted ground is clipped; the content
 * lies above it and may reach over the edge.
 */
const card750 = (height, tint, content) =>
  picture(
    750,
    height,
    clipped(box(20, 0, 710, height - 16, 20, '#000'), tinted(tints[tint], 750, height, height - 50)) + content,
  )

const beanGift = () =>
  card750(
    220,
    'lemon',
    text('送你 5 福豆', 56, 74, 44, '#7A3400', { weight: 900 }) +
      text('每位会员限领一次', 56, 112, 24, '#7A3400', light) +
      pill('立即领取', 56, 132, 170, 52) +
      group([
        ['coin', 470, 184, 84],
        ['coin', 668, 184, 70],
        ['wrapped-gift', 570, 192, 172],
      ]),
  )

const flashEntrance = () =>
  card750(
    150,
    'peach',
    drawObject('alarm-clock', 44, 20, 96) +
      text('限时秒杀', 160, 62, 36, '#5A2208') +
      text('整点开抢 好价不等人', 160, 102, 24, '#5A2208', light) +
      pill('去抢购', 552, 39, 156, 56),
  )

const bands = {
  home: ['居家', '香氛馆', 'peach'],
  digital: ['数码', '潮玩馆', 'lilac'],
  luxury: ['轻奢', '名品馆', 'sand'],
}
const band = ([first, second, tint]) =>
  picture(
    750,
    254,
    box(10, 16, 734, 228, 20, '#fff') +
      text(first, 34, 90, 40, inkOf(tints[tint]), { weight: 900 }) +
      text(second, 34, 134, 32, inkOf(tints[tint])) +
      pill('进馆 ›', 34, 164, 118, 46),
  )

const flipBoard = () =>
  picture(
    750,
    290,
    box(10, 0, 730, 282, 20, '#fff') +
      drawObject('sparkles', 26, 20, 46) +
      text('人气精品', 80, 56, 32, '#1A1A1A') +
      text('查看全部 ›', 720, 54, 24, '#6E6E76', { weight: 400, anchor: 'end' }),
  )

const rows = {
  morning: ['晨间护肤四步', '洁面 · 水 · 精华 · 防晒', 'lemon', 'sun'],
  night: ['晚间修护四步', '面膜 · 精油 · 眼霜 · 面霜', 'lilac', 'crescent-moon'],
}
/**
 * The clipping box is 220 high in a picture of 180, so its lower corners fall outside: the top
 * corners are round and the bottom edge is straight.
 */
function rowTitle([name, line, tintName, object]) {
  const tint = tints[tintName]
  const content =
    gradient('tint', tint[0], tint[1]) +
    box(0, 0, 710, 180, 0, 'url(#tint)') +
    text(name, 32, 84, 42, inkOf(tint)) +
    text(line, 32, 130, 26, inkOf(tint), light) +
    drawObject(object, 540, 24, 136)
  return picture(710, 180, clipped(box(0, 0, 710, 220, 20, '#000'), content))
}

/** Five cards side by side, wider than the screen. */
function strip() {
  // Cards of 280 start every 295, from 20 to 1200, so the last one ends at 1480 and leaves the
  // same 20 as at the start. All the gradients share one SVG, so the kind serves as the id; a kind
  // listed twice would repeat it.
  const one = (kind, index) => {
    const [x, tint] = [20 + index * 295, tintOf(kind)]
    return `<g transform="translate(${x})">${gradient(kind, tint[0], tint[1])}${box(0, 0, 280, 414, 20, `url(#${kind})`)}${group([[`${kind}-1`, 140, 256, 210]])}${centred(cards[kind][0], 140, 316, 32, inkOf(tint))}${pill('马上抢', 50, 342, 180, 50)}</g>`
  }
  return picture(1500, 430, ['serum', 'coffee', 'fish-oil', 'perfume', 'headphones'].map(one).join(''))
}

const sideIcons = { coupons: ['admission-tickets', '领券'], flash: ['alarm-clock', '秒杀'] }
const sideIcon = ([object, name]) =>
  picture(90, 104, drawObject(object, 18, 8, 58) + centred(name, 47, 93, 21, '#363636'))

const live = () =>
  picture(
    600,
    700,
    campaignGround(600, 700, '#FF9A6B', '#D91E2E') +
      pill('● 直播中', 210, 52, 180, 52, CREAM, RED) +
      centred('好物直播间', 300, 200, 80, '#fff', { weight: 900 }) +
      centred('请在禾岚栖町微信小程序上观看', 300, 256, 27, CREAM, light) +
      group([
        ['perfume-1', 130, 540, 170],
        ['wrapped-gift', 470, 540, 160],
        ['microphone', 300, 552, 240],
      ]) +
      pill('我知道了', 150, 590, 300, 76, CREAM, RED),
  )

export default function draw(add) {
  // It may call addOne, which is declared below it, because the first call comes after both
  // constants are set. The plan is drawn when add calls the function, not here.
  const addAll = (prefix, plans, width, drawOne) => {
    for (const [name, plan] of Object.entries(plans)) addOne(`${prefix}-${name}`, width, () => drawOne(plan))
  }
  // Pictures are asked for at 1.5 times their drawn width, in whole pixels: 750 becomes 1125 and
  // 347 becomes 521.
  const addOne = (name, width, drawOne) =>
    add(`gateway/pictures/campaign/${name}.webp`, Math.round(width * 1.5), drawOne)

  addAll('header', headers, 750, header)
  addAll('title', titles, 750, title)
  addAll('part', parts, 750, partTitle)
  addAll('brand', brands, 226, brand)
  addAll('banner', banners, 710, banner)
  addAll('entrance', entrances, 347, entrance)
  addAll('band', bands, 750, band)
  addAll('row', rows, 710, rowTitle)
  addAll('side', sideIcons, 90, sideIcon)
  for (const [size, [width, height, kinds]] of Object.entries(sizes)) {
    for (const kind of kinds.split(' ')) addOne(`${size}-${kind}`, width, () => card(kind, width, height))
  }
  // The size is not part of a name such as coupon-30230001, so a batch may stand under one size
  // only.
  for (const [size, batches] of Object.entries(coupons)) {
    // These widths repeat the ones drawn in couponPictures, so change both together.
    addAll('coupon', batches, { third: 226, half: 347, wide: 750 }[size], couponPictures[size])
  }
  addOne('beans', 750, beanGift)
  addOne('flash', 750, flashEntrance)
  addOne('flip', 750, flipBoard)
  addOne('strip', 1500, strip)
  addOne('live', 600, live)
}
