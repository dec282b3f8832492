/** The guarantees that every product page shows. */
export const promises = [
  { name: '正品保障', description: '商品由品牌方或其授权商供货', iconImage: 'icon/trophy.webp' },
  { name: '破损包赔', description: '签收时发现破损，凭照片联系客服处理', iconImage: 'icon/gift.webp' },
  { name: '售后无忧', description: '订单问题由禾岚栖町客服跟进到底', iconImage: 'icon/star.webp' },
]
