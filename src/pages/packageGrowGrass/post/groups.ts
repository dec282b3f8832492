import { inGroupsOf } from '@/common/values/inGroupsOf'

const SIZE = 5

/**
 * Splits a long list of cards into groups, each with its estimated height as a CSS length. The browser skips groups
 * that are far from the screen; without that, scrolling gets slower as the list grows.
 */
export const cardGroups = <Card>(cards: Card[], rpxOf: (card: Card) => number) =>
  inGroupsOf(SIZE, cards).map((group) => {
    const height = group.reduce((sum, card) => sum + rpxOf(card), 0)
    return {
      cards: group,
      style: `content-visibility: auto; contain-intrinsic-height: auto calc(${height} * var(--rpx))`,
    }
  })
