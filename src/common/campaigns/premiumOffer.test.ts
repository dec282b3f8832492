/*
 * Holds back the qualification reply so that a loading prompt can appear while `decide` is still
 * waiting for it.
 */
import { expect, it } from 'vitest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { holdNext, openShop } from '@gateway/testing'
import { usePremiumOffer } from './premiumOffer'

it('offers nothing over what the shopper has begun meanwhile, but on the next page', async () => {
  const shop = openShop()
  const qualification = holdNext(shop, 'MEMBERTK/vip/v1/qualification')
  const { offer, decide } = usePremiumOffer()
  const decided = decide()
  await qualification.arrived
  const hide = showPrompt.showLoading('海报生成中...')
  qualification.release()
  await decided
  expect(offer.value).toBeUndefined()

  // The withheld offer did not mark the day, so a second `decide` can still show it.
  hide()
  await decide()
  expect(offer.value).toBeDefined()
})
