/*
 * Opens the recharge gifts page with different activity replies and checks which message appears
 * and which text stays away. An activity without dates counts as ended, while a lost connection
 * must offer a reload instead.
 */
import { expect, it } from 'vitest'
import { changed, noNetwork, openShop } from '@gateway/testing'
import { sees, showClient, shown } from '@tests/client'

/**
 * Changes only the dates of the shop's own reply. The years 2020 and 2099 lie far enough from
 * today to keep the cases stable.
 */
const period = (start_time: string, end_time: string) => changed((reply) => (reply.activity = { start_time, end_time }))

it.each([
  { reply: period('2099-01-01 00:00:00', '2099-02-01 00:00:00'), says: '活动未开始！', not: '我的礼品' },
  { reply: period('2020-01-01 00:00:00', '2020-02-01 00:00:00'), says: '活动已经结束了哦！', not: '充值档位' },
  { reply: { returnCode: 0, object: {} }, says: '活动已经结束了哦！', not: '我的礼品' },
  { reply: noNetwork, says: '重新加载', not: '活动已经结束了哦！' },
])('says $says without $not', async ({ reply, says, not }) => {
  openShop().reply('RODUvo/yx/api/Rechrage/queryRechageActivity', reply)
  await showClient('/pages/regularActivity/rechargeGifts')

  await sees(says)
  await expect.element(shown.getByText(not)).not.toBeInTheDocument()
})
