/*
 * Describes skeleton screens as plain data: nested boxes, sized and spaced to resemble the content
 * they precede. The pieces at the top are put together into named outlines and into two separate
 * exports, one for a row of tabs and one for a lower section. `times` repeats references rather
 * than copies, so one object can occur in many places and changing it would change them all.
 */
import { area, element, times, type Shape } from './shapes'

/**
 * Spread into `area`, so a property written after the spread replaces the one given here.
 */
const card = { width: '94%', corner: 12 }

/**
 * The right column adds up to the picture's height: 80 + (60 + 40) + (20 + 20) = 220.
 */
const goodsRow = area(292, {
  top: 20,
  across: 'flex-start',
  padding: [20],
  gap: 20,
  children: [
    element(220, 220, { corner: 12 }),
    {
      children: [
        element(undefined, 80),
        {
          across: 'space-between',
          children: [
            { width: 150, children: [element(130, 40, { top: 60 }), element(150, 20, { top: 20 })] },
            element(164, 60, { top: 70, corner: 20 }),
          ],
        },
      ],
    },
  ],
})

/**
 * The top padding of 300 pushes the five dots into the lowest 40 of the 340.
 */
const banner = area(340, {
  top: 20,
  across: 'center',
  gap: 20,
  padding: [300, 0, 0],
  children: times(5, element(10, 10, { corner: '50%' })),
})

/**
 * The blocks are as tall as the area, so the pale ground shows only between and beside them.
 */
const twoBlocks = area(380, {
  top: 20,
  across: 'flex-start',
  gap: 20,
  padding: [0, 20],
  children: times(2, element(undefined, 380)),
})

/**
 * `top` has to suit the shape's height: 10 centres a shape of 80 in a strip of 100.
 */
const strip = (height: number, top: number, count: number, shape: Shape) =>
  area(height, { across: 'space-evenly', padding: [top, 0, 0], children: times(count, shape) })

const orderCard = area(500, {
  ...card,
  top: 20,
  padding: [20],
  children: [
    { across: 'space-between', children: [element(300, 50), element(150, 50)] },
    {
      top: 30,
      across: 'flex-start',
      gap: 20,
      children: [
        element(240, 240, { corner: 12 }),
        { children: [element(undefined, 80), element(200, 40, { top: 40 }), element(150, 40, { top: 40 })] },
      ],
    },
    element('27%', 40, { top: 20 }),
    element('45%', 40, { top: 20 }),
  ],
})

/**
 * The 18 replaces the corner of 12 from `card` because it follows the spread.
 */
const groupCard = area(400, {
  ...card,
  corner: 18,
  top: 20,
  padding: [20],
  gap: 20,
  children: [
    { across: 'flex-start', gap: 20, children: [element(160, 40), element(200, 40)] },
    {
      across: 'space-between',
      children: times(4, {
        width: 130,
        gap: 10,
        children: [
          element(130, 40),
          element(130, 130, { corner: 18 }),
          element(130, 40),
          element(130, 50, { corner: 25 }),
        ],
      }),
    },
  ],
})

/**
 * Bars in a row of 40 are only 30 high, which leaves some ground visible; in other rows they take
 * the full height.
 */
const fourAcross = (height: number, width: number) =>
  area(height, {
    across: 'space-between',
    padding: [0, 40],
    children: times(4, element(width, height === 40 ? 30 : height)),
  })

/** The skeletons that pages can choose from. */
export const outlines = {
  tabbedCards: times(
    6,
    area(235, {
      ...card,
      top: 20,
      across: 'space-between',
      children: [
        {
          width: 250,
          padding: [0, 0, 0, 20],
          children: [element(200, 50, { top: 20 }), element(180, 40, { top: 40 }), element(230, 40, { top: 20 })],
        },
        element(240, 235, { corner: 12 }),
      ],
    }),
  ),
  orderCards: times(3, orderCard),
  goodsDetail: [
    area(450),
    area(120, { top: 10 }),
    area(80, { width: '96%', corner: 12, top: 10 }),
    area(120, { top: 10 }),
    area(800),
  ],
  groupList: [groupCard, area(200, { ...card, top: 20 }), area(100, { ...card, top: 20 }), ...times(5, goodsRow)],
  twoSections: [
    strip(100, 10, 6, element(80, 80, { corner: '50%' })),
    strip(80, 15, 6, element(80, 40)),
    banner,
    area(380, { top: 20 }),
    twoBlocks,
  ],
  bannerGrid: [
    area(380),
    area(80, { top: 20, across: 'center', padding: [15, 0, 0], children: [element(150, 50)] }),
    ...times(
      3,
      area(380, {
        top: 20,
        across: 'flex-start',
        gap: 20,
        padding: [0, 20],
        children: times(3, element(undefined, 380)),
      }),
    ),
  ],
  sessionList: [
    area(100, { across: 'space-between', padding: [10, 20], children: times(4, element(130, 80)) }),
    ...times(5, goodsRow),
  ],
} satisfies Record<string, Shape[]>

/**
 * `satisfies` checks the entries without widening the keys, so this is the union of their names
 * and grows with each new entry.
 */
export type Outline = keyof typeof outlines

/**
 * Centred: 15 above, 50 for the shape, 15 below.
 */
export const tabs = strip(80, 15, 2, element(180, 50))

/**
 * `times` repeats the four boxes as a sequence, giving eight in the order a, b, c, d, a, b, c, d.
 */
export const secondSection = [
  banner,
  ...times(2, area(40, { top: 20 }), fourAcross(120, 100), area(20), fourAcross(40, 100)),
  area(380, { top: 20 }),
  twoBlocks,
]
