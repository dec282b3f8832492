/*
 * Runs the top-up campaign against the simulated shop: its phase as the server's time moves, and
 * the claim of an earned gift up to the page that opens.
 */
import { expect, it } from 'vitest'
import { computed } from 'vue'
import { getGlobalAPP } from '@/common/storage/globalData'
import { lostReply, openShop } from '@gateway/testing'
import { findMember, DEMO_MOBILE } from '@gateway/model/member/members'
import { physicalCard, topUpFromPhysical } from '@gateway/model/wallet/shoppingCards'
import { DAY, SECOND } from '@gateway/time'
import { spyOnPage } from '@tests/spyOnPage'
import { findRechargeGifts, useGiftClaim } from './rechargeGifts'

const CLAIM = 'RODUvo/yx/api/Rechrage/receive'
const { gotoPage } = spyOnPage()

it("follows the server's time, also when that becomes known later", async () => {
  openShop()
  const campaign = (await findRechargeGifts('total'))!
  const phase = computed(() => campaign.phase)
  // The value is in seconds and shifts the server's time against the clock: 99 days put it before
  // the start, -99 days after the end. `phase` is computed on each read, so the same campaign
  // object follows.
  const phases = [0, 99, -99].map((days) => {
    getGlobalAPP().globalData.ServerTimestamp = (days * DAY) / SECOND
    return phase.value
  })
  expect(phases).toEqual(['running', 'upcoming', 'over'])
})

it("opens a claimed gift's order when the first answer was lost", async () => {
  const opened = openShop()
  const { shop } = opened
  // The top-up earns the gift; without it `gift` would be undefined.
  topUpFromPhysical(shop, findMember(shop, DEMO_MOBILE)!, physicalCard(shop, '2336007311000001', '888888'), '1000')
  const { gift } = (await findRechargeGifts('total'))!

  // Only the first claim loses its answer: the handler first restores the usual reply, so the
  // repeat made by `usePrizeClaim` gets through.
  opened.reply(CLAIM, (call, usual) => {
    opened.reply(CLAIM)
    return lostReply(call, usual)
  })
  await useGiftClaim()(gift!, gift!.choices[0]!)

  expect(gotoPage).toHaveBeenCalledWith(expect.stringContaining('kanJiaCreateOrderPage?activityOrderId='))
})
