/*
 * Opens the sign-in page and checks its calendar and the event that it reports.
 */
import { expect, it } from 'vitest'
import { reportedEvents } from '@gateway/testing'
import { button, openClient, shown, tapTwice } from '@tests/client'

/**
 * The leading number keeps the plain '签到' button out of the count.
 */
const markedDays = () => shown.getByRole('button', { name: /^\d+ 签到$/ }).elements()

it('marks a day once, and only in its own month', async () => {
  await openClient('/pages/anniversaryCelebration/signIn')
  await tapTwice(button('签到'))
  await expect.element(button('4 签到')).toBeVisible()
  expect(markedDays()).toHaveLength(3)

  // The last row of April holds the 3rd of May.
  await button('上一月').click()
  // `markedDays` reads the page once without retrying, so the new month must be visible first.
  await expect.element(button('2025 - 4')).toBeVisible()
  expect(markedDays()).toEqual([])
})

it('reports its opening', async () => {
  const shop = await openClient('/pages/anniversaryCelebration/signIn')
  await expect
    .poll(() => reportedEvents(shop))
    .toContainEqual(expect.objectContaining({ actionName: 'loadPageInfo', ptype: '签到' }))
})
