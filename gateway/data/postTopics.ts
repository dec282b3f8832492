/** What the community writes about. Each product has a picture `post/<kind>.webp`, each topic a video. */
export interface Topic {
  /**
   * A short key that differs between the six topics. It is the one field that isn't written in the
   * language of the posts.
   */
  name: string
  /**
   * Each topic has four. None names a product of its topic, so a new one should also fit whichever
   * product it ends up beside. Some hold emoji outside the 16-bit range, which count as two units
   * in `length`; `coded` turns 🌙 into "&#127769;".
   */
  openings: string[]
  /** The kind of product, the headline of a review, and a remark about it. The video shows the first. */
  products: [kind: string, headline: string, remark: string][]
}

/**
 * The order of the products matters, because `pictureSizes` is matched by position: 'serum' at
 * index 0 gets 1440 by 1920, 'cream' at index 1 gets 1920 by 1440. Each topic has exactly six
 * products for the six sizes, and a seventh would find no entry at index 6. A kind occurs in one
 * topic only, so it identifies a product across the whole list. `trialPlans` refers to these kinds
 * as plain strings, so the type checker won't notice when one is renamed here but not there.
 */
export const topics: Topic[] = [
  {
    name: 'skin',
    openings: [
      '换季脸干到起皮？这套保湿思路我用了三个冬天。',
      '空瓶记｜认真用完才敢来分享。',
      '早八人的五分钟护肤，步骤少也能很水润。',
      '熬夜之后的急救方案，先收藏再说🌙',
    ],
    products: [
      ['serum', '精华用满28天，来交作业啦', '质地像水一样，两三滴就够全脸，后续上妆也不搓泥。'],
      ['cream', '干皮的过冬面霜', '在掌心乳化再按压上脸，第二天早上摸起来还是软软的。'],
      ['cleanser', '洗完不紧绷的洁面找到了', '泡沫细密好冲洗，洗完脸颊不紧绷。'],
      ['mask', '周末宅家敷面膜', '膜布薄而服帖，袋子里剩下的精华还能涂脖子。'],
      ['toner', '大瓶化妆水，湿敷不心疼', '清清爽爽没有酒精味，拿来湿敷正合适。'],
      ['eye-cream', '第一罐眼霜怎么选', '米粒大小点涂就好，润而不腻。'],
    ],
  },
  {
    name: 'scent',
    openings: [
      '被同事追着问了一整天的味道。',
      '约会前的小心机，都藏在细节里。',
      '送闺蜜的生日礼物挑好了，包装美到舍不得拆🎁',
      '我的梳妆台常驻嘉宾。',
    ],
    products: [
      ['perfume', '像清晨刚剪下的一束花', '前调清甜，尾调是干净的木质香，围巾上能留一整天。'],
      ['lipstick', '素颜也能涂的口红', '薄涂日常、厚涂有气场，喝完咖啡颜色还在。'],
      ['hand-cream', '包里常备的一支护手霜', '吸收很快，涂完马上敲键盘也不黏。'],
      ['cologne', '通勤香就选它，清爽不打扰', '淡淡的柑橘气息，在电梯里也不会打扰别人。'],
      ['body-lotion', '洗完澡最期待的一步', '趁皮肤微湿的时候涂，被窝都是香的。'],
      ['essential-oil', '睡前十分钟的仪式感', '滴两滴在扩香石上，房间一下子安静下来。'],
    ],
  },
  {
    name: 'breakfast',
    openings: [
      '周末不出门，在家开一间咖啡馆。',
      '办公室抽屉大公开，下午三点全靠它们。',
      '十分钟早餐，好好吃饭的第100天。',
      '回购到快递小哥都认识我了😂',
    ],
    products: [
      ['coffee', '在家也能喝到的好咖啡', '一开袋就是坚果和焦糖香，加奶也压不住。'],
      ['honey', '一勺蜂蜜的早晨', '浓稠得能拉丝，抹吐司、拌酸奶都好吃。'],
      ['nuts', '追剧零食换成它之后', '颗颗饱满酥脆，没有一点油哈味。'],
      ['tea', '下午茶自由实现了', '热泡香气足，冷泡一夜更清甜。'],
      ['chocolate', '不太甜，是对甜品的最高评价🍫', '入口先微苦再回甘，一小块就很满足。'],
      ['olive-oil', '拌沙拉的秘密', '带一点青草香，蘸面包就能吃掉半条。'],
    ],
  },
  {
    name: 'baby',
    openings: [
      '二胎妈妈的囤货心得，新手爸妈少走弯路。',
      '带娃出门，妈咪包里到底装什么？',
      '宝宝八个月啦，记录一下最近的心头好。',
      '满月礼送这些，朋友说每样都用上了。',
    ],
    products: [
      ['toy', '哄睡搭子到货啦🧸', '软乎乎不掉毛，宝宝走到哪儿抱到哪儿。'],
      ['milk-powder', '转奶两周的真实记录', '粉质细腻，轻轻一摇就化开，不挂壁。'],
      ['diapers', '一觉到天亮的纸尿裤', '又薄又软，腰围有弹性，不勒小肚子。'],
      ['baby-bottle', '终于肯用奶瓶了', '宽口好清洗，半夜冲奶刻度也看得清。'],
      ['baby-food', '第一口辅食吃什么', '配料表很干净，小碗每次都见底。'],
      ['hand-soap', '让娃爱上洗手的小办法', '一按就是一朵泡泡，现在抢着去洗手。'],
    ],
  },
  {
    name: 'travel',
    openings: [
      '三天两夜海边行，行李就带这些。',
      '出差党的收纳心得：轻一点，再轻一点。',
      '日行两万步的城市漫游装备。',
      '假期倒计时，清单先列起来。',
    ],
    products: [
      ['suitcase', '陪我飞了六座城市的箱子', '轮子顺滑又安静，一根手指就能推着走。'],
      ['sunscreen', '海边暴走一天的防晒实测', '成膜快、不泛白，补涂也没有负担。'],
      ['sunglasses', '显脸小的墨镜', '镜架很轻，戴一天鼻梁上也没有印子。'],
      ['sneakers', '走两万步也不累脚的鞋', '鞋底软弹，新鞋第一天就不磨脚。'],
      ['headphones', '戴上它，机舱都安静了', '耳罩柔软不夹头，充一次电够用整个假期。'],
      ['handbag', '能装又好搭的通勤包', '皮质细腻，雨伞、平板和水杯都装得下。'],
    ],
  },
  {
    name: 'evening',
    openings: [
      '下班后的两小时，留给自己。',
      '朋友来家里小聚，气氛就靠它们了。',
      '独居第三年，提升幸福感的小东西。',
      '下雨天最适合窝在沙发里。',
    ],
    products: [
      ['candle', '点上它，家里像开了暖光滤镜', '燃烧均匀没有黑烟，香味慢慢铺满整个客厅。'],
      ['red-wine', '新手友好的一瓶红酒🍷', '醒二十分钟果香就出来了，配牛排刚刚好。'],
      ['eye-mask', '午休必备', '温温热热二十分钟，常常没摘就睡着了。'],
      ['sparkling-wine', '聚会上最先空的那一瓶', '气泡绵密，冰镇之后满口水蜜桃味。'],
      ['shampoo', '洗完头发蓬松了一整天', '起泡快，吹干后发根很蓬松。'],
      ['game-console', '快乐回到小时候🎮', '握感舒服，一不小心就玩到了半夜。'],
    ],
  },
]

/** The pixel sizes of the originals, in the order of a topic's products. The files are scaled down, as an image host would. */
export const pictureSizes = [
  [1440, 1920],
  [1920, 1440],
  [1440, 1440],
  [1440, 1920],
  [1920, 1440],
  [1440, 1440],
] as const

/**
 * One fixed pair, whereas the pictures vary by position. 1080 to 1920 is 9:16, narrower than the
 * 3:4 of the first picture size. `as const` keeps it a read-only pair of exact numbers, so both
 * can be destructured without a check for undefined.
 */
export const posterSize = [1080, 1920] as const

/** Names and avatars; the last author has neither. */
export const authors = [
  ['栗可可', 'fox'],
  ['桃子不熬夜', 'rabbit'],
  ['阿岚的好物手账', 'koala'],
  ['一颗小汤圆', 'panda'],
  ['周末去野餐', 'lion'],
  ['豆包妈妈', 'bear'],
  ['', ''],
] as const
