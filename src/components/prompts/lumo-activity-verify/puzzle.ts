const titles = [
  '大吉大利',
  '日进斗金',
  '财源滚滚',
  '八方来财',
  '年年有余',
  '大展宏图',
  '步步高升',
  '平步青云',
  '平安喜乐',
  '万事如意',
]

/** Sizes in rpx. The four characters are right-aligned; the piece starts at the left. */
export const WIDTH = 542
export const CELL = 98
export const START = 25
export const END = 483

/** Left edge of a character's cell. */
export const cellLeft = (place: number) => WIDTH - CELL * (4 - place)

/** A random phrase and the index of its missing character. */
export const newPuzzle = () => ({
  phrase: titles[Math.floor(Math.random() * titles.length)]!,
  gap: Math.floor(Math.random() * 4),
})

export const fits = (left: number, gap: number) => left > cellLeft(gap) && left < cellLeft(gap) + CELL - 60
