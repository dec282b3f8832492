import { bannerPicture } from '../draw.mjs'

/** Banners: background tints, products on the left, right and in front, and the words of the variant with text. */
const banners = {
  beauty: ['peach rose', 'perfume-1 serum-1 cream-1', '全球美妆周', '保税仓直发 满399减60', '立即抢购'],
  baby: ['mint sky', 'milk-powder-1 baby-bottle-1 toy-1', '母婴好物馆', '奶粉 辅食 纸尿裤', '去看看'],
  health: ['lemon mint', 'fish-oil-1 calcium-2 vitamin-1', '每日营养站', '维生素 鱼油 益生菌', '去看看'],
  food: ['lemon peach', 'coffee-1 olive-oil-1 honey-1', '环球美食季', '咖啡 坚果 巧克力', '去尝尝'],
  life: ['sky lilac', 'suitcase-1 candle-1 handbag-1', '品质生活节', '箱包 香薰 耳机', '去逛逛'],
  care: ['lilac rose', 'body-lotion-1 shampoo-2 soap', '居家洗护日', '洗发 沐浴 口腔护理', '去看看'],
  wine: ['peach sand', 'red-wine-1 sparkling-wine-1 grapes'],
  gift: ['lemon rose', 'perfume-1 teddy-bear wrapped-gift'],
}

/** Shown on the introduction page, local.html. */
const INTRODUCED = ['baby', 'beauty', 'care', 'food', 'health', 'life']

export default function draw(add) {
  for (const [name, banner] of Object.entries(banners)) {
    add(`gateway/pictures/banner/${name}.webp`, 1404, () => bannerPicture(banner, false))
    if (banner[2]) add(`gateway/pictures/banner/${name}-text.webp`, 1404, () => bannerPicture(banner, true))
    if (INTRODUCED.includes(name))
      add(`public/hybrid/html/pictures/${name}.webp`, 1404, () => bannerPicture(banner, true))
  }
}
