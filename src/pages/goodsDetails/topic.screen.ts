/*
 * Checks the topic page as a guest sees it. The first test follows the countdown while a second
 * page covers it, the second unfolds the best sellers and tries the cart. Both open the client
 * anew.
 */
import { expect, it } from 'vitest'
import '@/look/tokens.css'
import '@/look/base.css'
import { host } from '@/host'
import { button, openClient, sees, shown } from '@tests/client'
import { pause } from '@tests/pause'

const PAGE = '/pages/goodsDetails/multipleSubjects?searchVua=fc6804de53f521320153f5e836180124&sTitle=100%&type=0'

/**
 * Reads the timer's text as seconds: 01:30:05 becomes 3600 + 1800 + 5 = 5405.
 */
const secondsLeft = () => {
  const [hours, minutes, seconds] = shown.getByRole('timer').element().textContent!.split(':').map(Number)
  return hours! * 3600 + minutes! * 60 + seconds!
}

it('counts the sale down at the clock’s pace, also after another page was open', async () => {
  await openClient(PAGE, { guest: true, now: '2026-05-01 10:30:00' })
  await expect.element(shown.getByRole('heading', { name: '100%', exact: true })).toBeVisible()
  await sees('10点档')
  const start = { left: secondsLeft(), at: Date.now() }
  // Seconds gone from the timer minus seconds gone on the clock. The timer shows whole seconds, so
  // the two may differ by a fraction even when it runs well.
  const isOnTime = () => Math.abs(start.left - secondsLeft() - (Date.now() - start.at) / 1000) < 1.6

  await host.push('/pages/my/setPage')
  await pause(2500)
  await host.back()
  await expect.poll(isOnTime).toBe(true)
  await pause(2500)
  await expect.poll(isOnTime).toBe(true)
})

it('unfolds its best sellers and lets a guest browse, but not add to the cart', async () => {
  await openClient(PAGE, { guest: true })
  await button('查看更多').click()
  await expect.poll(() => shown.getByText(/^热销\d+件$/).elements().length).toBeGreaterThan(9)
  await button('收起').click()
  await expect.element(button('查看更多')).toBeInViewport()
  await button('加入购物车').first().click()
  await expect.element(shown.getByText('请登录', { exact: true })).toBeVisible()
  // The request to log in came over this page; no page was pushed.
  expect(host.pages).toHaveLength(1)
})
