/*
 * Checks that a refusal arriving after the page has gone opens no dialog there. The effect scope
 * plays the part of the page.
 */
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { showPrompt } from '@/common/prompts/showPrompt'
import { openShop } from '@gateway/testing'
import { useAsking } from './questionSheets'

it('shows no refusal above the next page when the shopper left meanwhile', async () => {
  const shop = openShop()
  shop.reply('MARKETINGTK/qa/questions/v1/addQuestion', { returnCode: -2, message: '提问太频繁，请稍后再试' })
  const confirm = vi.spyOn(showPrompt, 'confirm')
  const page = effectScope()
  const { ask } = page.run(() => useAsking('S654000191586', () => {}))!
  const attempt = ask('可以送到新疆吗')
  // The scope ends while the request is still under way, so the refusal arrives afterwards.
  page.stop()
  await attempt
  expect(confirm).not.toHaveBeenCalled()
})
