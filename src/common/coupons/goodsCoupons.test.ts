/*
 * Drives `useCampaignCoupons` through a change of variant while the first variant's request is
 * still open. The replies arrive in reverse order, and the estimate must stay with S2.
 */
import { expect, it } from 'vitest'
import { ref } from 'vue'
import { openShop } from '@gateway/testing'
import { pause } from '@tests/pause'
import { useCampaignCoupons } from './goodsCoupons'

it('estimates for the variant shown, also when the response for an earlier one comes last', async () => {
  const shop = openShop()
  let answerFirst = () => {}
  shop.reply('MARKNEW/mark/coupons/getSingleMemberCoupons', async ({ fields }) => {
    if (fields.singleCode === 'S2') {
      return {
        returnCode: 0,
        object: [
          { accrule: 100, discount: 20 },
          { accrule: 50, discount: 5 },
        ],
      }
    }
    // Keeps the reply for S1 open until the test calls `answerFirst`.
    await new Promise<void>((resolve) => (answerFirst = resolve))
    return { returnCode: 0, object: [{ accrule: 10, discount: 9 }] }
  })
  const shown = ref<{ singleCode: string; price: number }>()
  const { estimate } = useCampaignCoupons('GROUP', () => shown.value)

  shown.value = { singleCode: 'S1', price: 99 }
  // Without this wait the watcher could see only S2, and S1 would never be requested.
  await expect.poll(() => shop.calls('MARKNEW/mark/coupons/getSingleMemberCoupons')).toHaveLength(1)
  shown.value = { singleCode: 'S2', price: 99 }
  await expect.poll(() => estimate.value?.discount).toBe(5)
  answerFirst()
  // Gives the late reply time to do harm: its coupon of 9 would beat the 5.
  await pause(30)

  expect(estimate.value).toMatchObject({ discount: 5, discountPrice: '94.00' })
})
