/** The texts with which a page of products is shared as a link. */
export const longPosterCard = { title: '甄选优品', summary: '大牌钜惠 低至3折！' }
