/** What opened the options sheet: the "选择" row, "加入购物车" or "立即购买". It decides the sheet's buttons. */
export const SheetSource = { options: 1, cart: 2, buy: 3 } as const
export type SheetSource = (typeof SheetSource)[keyof typeof SheetSource]
