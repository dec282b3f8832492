import type { Demos } from '@/host'

/** A line of a finished order of the demo member that has no review yet. */
const receivedLine = {
  id: '202600000000000401-2',
  singleCode: 'S891000204643',
  singleTitle: '澳蕊恩 玻璃防爆奶瓶 奶油白 240ml',
  singleImageUrl: 'goods/baby-bottle-2.webp',
  salesPrice: 262.4,
}

export default {
  myComments: 'isLogin=1',
  commentsEdit: `isEdit=false&data=${encodeURIComponent(JSON.stringify(receivedLine))}`,
  goodsComments: 'groupCode=T481000300177',
} satisfies Demos
