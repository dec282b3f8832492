/*
 * Checks a claim whose request arrives but whose answer gets lost.
 */
import { expect, it } from 'vitest'
import { lostReply, openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { useStatementCoupon } from './useStatementCoupon'

const { toast } = spyOnPage()

it('counts the coupon as claimed when only the answer was lost', async () => {
  openShop().reply('MARKNEW/mark/cms/annualReportReceive', lostReply)
  const { isShown, claim } = useStatementCoupon()
  // `claim` does nothing while the pop-up is hidden, so it must be opened first.
  isShown.value = true
  await claim('30090001')
  expect(toast).toHaveBeenLastCalledWith('领取成功')
})
