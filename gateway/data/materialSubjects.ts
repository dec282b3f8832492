import { BARGAINS, COUPONS, FLASH, GROUPS, listLink } from './links'

/** Ready-made posters by subject: the name of each picture, and where its QR code leads. */
export const materialSubjects: { id: number; title: string; desc: string; pictures: Record<string, string> }[] = [
  {
    id: 12,
    title: '全球好物 一站购齐',
    desc: '美妆、奶粉、保健品，我都在禾岚栖町买。保税仓直发，长按图片里的二维码就能逛～',
    pictures: {
      beauty: listLink('美妆护肤'),
      baby: listLink('母婴奶粉'),
      health: listLink('营养保健'),
      food: listLink('食品酒水'),
      home: listLink('家居个护'),
    },
  },
  {
    id: 13,
    title: '这样买更划算',
    desc: '秒杀、团购、砍价都在进行中，叫上朋友一起来！',
    pictures: {
      flash: FLASH,
      group: GROUPS,
      bargain: BARGAINS,
    },
  },
  {
    id: 14,
    title: '先领券 再下单',
    desc: '下单前记得先来领券中心看看。',
    pictures: { coupons: COUPONS },
  },
]
