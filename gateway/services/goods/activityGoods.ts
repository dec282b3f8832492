/*
 * Answers a request for a promotional page with its title, a share picture and the comma-joined
 * codes of the first in-stock products in the page's category.
 */
import { Refusal, type Answers } from '../../kit'
import { firstProducts } from '../../model/goods/cardGoods'
import { goodsInStock } from '../../model/goods/goods'

const pages: Record<string, { title: string; category: string; count: number } | undefined> = {
  101: { title: '美妆护肤精选', category: '美妆护肤', count: 24 },
  102: { title: '母婴好物', category: '母婴奶粉', count: 4 },
}

const answers: Answers = {
  'DEDEDI/api/Activity/index'({ shop, fields, origin }) {
    const page = pages[fields.id ?? '']
    if (!page) throw new Refusal('活动不存在', -3)
    const codes = firstProducts(goodsInStock(shop, page.category), page.count).map(({ code }) => code)
    // Without its scheme the address starts with //, so a browser loads the picture over the
    // scheme of the page that shows it.
    const picture = `${origin.replace(/^https?:/, '')}/pic/share.webp`
    return { returnCode: '0', data: { title: page.title, show_image_show: picture, goods_ids: codes.join() } }
  },
}

export default answers
