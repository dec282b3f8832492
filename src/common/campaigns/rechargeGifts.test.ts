import { expect, it } from 'vitest'
import { lostReply, openShop } from '@gateway/testing'
import { findMember, DEMO_MOBILE } from '@gateway/model/members'
import { physicalCard, topUpFromPhysical } from '@gateway/model/shoppingCards'
import { spyOnPage } from '@tests/spyOnPage'
import { findRechargeGifts, useGiftClaim } from './rechargeGifts'

const CLAIM = 'RODUvo/yx/api/Rechrage/receive'
const { gotoPage } = spyOnPage()

it("opens a claimed gift's order when the first answer was lost", async () => {
  const opened = openShop()
  const { shop } = opened
  topUpFromPhysical(shop, findMember(shop, DEMO_MOBILE)!, physicalCard(shop, '2336007311000001', '888888'), '1000')
  const { gift } = (await findRechargeGifts('total'))!

  opened.reply(CLAIM, (call, usual) => {
    opened.reply(CLAIM)
    return lostReply(call, usual)
  })
  await useGiftClaim()(gift!, gift!.choices[0]!)

  expect(gotoPage).toHaveBeenCalledWith(expect.stringContaining('kanJiaCreateOrderPage?activityOrderId='))
})
