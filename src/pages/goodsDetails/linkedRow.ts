/** The product page's row without its preview: light enough for the first load, where a link needs it. */
export const linkedRow = { name: '商品详情' }
