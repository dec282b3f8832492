/*
 * Opens the real wheel page and hides the client in the middle of a spin, to see that the toast
 * waits for the return.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { markToday } from '@/common/storage/onceADay'
import { host } from '@/host'
import { systemStore } from '@/store/system'
import { openShop } from '@gateway/testing'
import { showClient, shown } from '@tests/client'

// The host outlives a test, so a failed one must not leave it hidden.
afterEach(() => host.setVisible(true))

it('announces points that were won in the background when the member returns', async () => {
  const shop = openShop()
  // A prize without a cell ends the spin at once.
  shop.reply('LOTTERY/lottery/v1/luck', () => {
    // Hidden while the draw is being answered, so the page is already in the background when the
    // result is announced.
    host.setVisible(false)
    return { returnCode: 0, object: { lotteryPrizeId: 'none', prizeType: 'points', prizeValue: 60 } }
  })
  markToday('KEY-StartBounced')
  await showClient('/pages/packageActivity/pages/luckyWheelPage')
  systemStore.updateWXH5Env(true)
  const showToast = vi.spyOn(showPrompt, 'LUMOshowToast')

  await shown.getByRole('button', { name: /^抽奖/ }).click()
  // The first call comes from the page's load and the second follows the announcement, so by then
  // a toast shown too early would have been seen.
  await expect.poll(() => shop.calls('SNSTC/sns/sso/v1/cardInfo')).toHaveLength(2)
  expect(showToast).not.toHaveBeenCalled()

  host.setVisible(true)
  await expect.poll(() => showToast).toHaveBeenCalledExactlyOnceWith('恭喜您抽中 60 积分！')
})
