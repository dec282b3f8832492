import { expect, it } from 'vitest'
import { openShop } from '../../testing'
import { DAY } from '../../time'
import { changeAccount, heldBy } from './wallet'

const MEMBER = { id: 'M-1' }

// The member holds 26.50 福豆, of which 5 are a gift that expires in 27 days.
it.each([
  { days: 26, spent: 0, left: '26.5' },
  { days: 28, spent: 0, left: '21.5' },
  { days: 28, spent: 1, left: '25.5' },
])('leaves $left 福豆 $days days after $spent were spent', ({ days, spent, left }) => {
  const { shop, moveTime } = openShop()
  heldBy(shop, MEMBER, 'beans')
  changeAccount(shop, MEMBER, 'beans', -spent, '订单支付')

  moveTime(days * DAY)

  // Read twice: a gift is taken back only once.
  expect([heldBy(shop, MEMBER, 'beans'), heldBy(shop, MEMBER, 'beans')].map(String)).toEqual([left, left])
})
