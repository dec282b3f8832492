/** Sort tabs of the product lists. Tapping the price tab again reverses its order. */
export const search = {
  screening: [
    { id: '1', name: '综合' },
    { id: '2', name: '价格' },
    { id: '3', name: '销量' },
    { id: '4', name: '活动' },
    { id: '5', name: '新品' },
  ],
  /** For the brand page. */
  screening_brandPages_new: [
    { id: '1', name: '活动' },
    { id: '2', name: '价格' },
    { id: '3', name: '销量' },
    { id: '4', name: '新品' },
  ],
}
