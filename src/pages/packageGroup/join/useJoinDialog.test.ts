/*
 * Checks the logic of the join sheet without drawing it: choosing, confirming, closing and
 * reopening around the server's check. `gotoPage` is spied on, so a purchase that goes through
 * shows as a call to it, and one that stops as none.
 */
import { expect, it } from 'vitest'
import { changed, held, openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { useJoinDialog } from './useJoinDialog'

const VERIFY = 'ORDERTK/order/group/verifyConfirm'
const { gotoPage } = spyOnPage()
const group = { groupId: 'G101', groupItemSkuId: '5264-S654000191586' }

it("keeps the quantity through another variant and a reopening, which selects the group's variant again", async () => {
  openShop()
  const { open, close, choice } = useJoinDialog(() => group)
  await open()
  // Nine taps from 1 would give 10; the item's limit holds the quantity at 5.
  for (let tap = 0; tap < 9; tap++) choice.step('plus')
  choice.choose('200g 白茶')
  expect([choice.sku.value!.id === group.groupItemSkuId, choice.qty.value]).toEqual([false, 5])

  close()
  await open()

  expect([choice.sku.value!.id, choice.qty.value]).toEqual([group.groupItemSkuId, 5])
})

it('stays open after a refusal, and can be confirmed again', async () => {
  const shop = openShop()
  shop.reply(VERIFY, { returnCode: -2, message: '该团已满员' })
  const { open, confirm, isOpen } = useJoinDialog(() => group)
  await open()

  // The two simultaneous confirmations share one request. The third starts after that trip has
  // ended in a refusal, so it sends a second one.
  await Promise.all([confirm(), confirm()])
  await confirm()

  expect(shop.calls(VERIFY)).toMatchObject([{ ...group, qty: '1' }, group])
  expect(isOpen.value).toBe(true)
})

it.each([
  { isReopened: false, opened: 0 },
  { isReopened: true, opened: 1 },
])('gives up when closed during the check (reopened: $isReopened)', async ({ isReopened, opened }) => {
  const shop = openShop()
  const late = held()
  shop.reply(VERIFY, late.reply)
  const { open, close, confirm } = useJoinDialog(() => group)
  await open()
  const confirming = confirm()
  close()
  // The check is still running here, so `open` only sets `isOpen` again and loads nothing.
  // `isCancelled` then answers false when the reply arrives, and the purchase goes on.
  if (isReopened) await open()
  late.release()
  await confirming
  expect(gotoPage).toHaveBeenCalledTimes(opened)
})

function openGuidedShop() {
  const shop = openShop()
  shop.reply(
    'MARKETINGTK/group/sku/detail',
    changed((detail) => (detail.groupItem.isAddQywx = 'Y')),
  )
  shop.reply('ESHK/api/services/check/hasQyGuide', { code: 200, data: { HAS_QY_GUIDE: false, qy_guide_num: 0 } })
}

it('asks for nothing once it was closed', async () => {
  openGuidedShop()
  const { open, close, confirm, membership } = useJoinDialog(() => group)
  await open()
  const confirming = confirm()
  // The check ends on a closed sheet, so `buy` returns before it consults `membership`.
  close()
  await confirming
  expect(membership.prompt.value).toBeUndefined()
})

it.each([
  { isPrivate: false, prompt: 'guide' },
  { isPrivate: true, prompt: undefined },
])('asks for a guide only in public groups (private: $isPrivate)', async ({ isPrivate, prompt }) => {
  openGuidedShop()
  const { open, confirm, isOpen, membership } = useJoinDialog(() => group, { isPrivate })
  await open()

  await confirm()

  // A public group stops at the prompt with the sheet still open. A private one skips the gates,
  // and `onLeave` closes the sheet before the order page opens.
  expect([membership.prompt.value, isOpen.value]).toEqual([prompt, !isPrivate])
  const orderPage = `/pages/packageGroup/pages/groupSubmitOrderPage?ids=${group.groupItemSkuId}&nums=1&groupId=G101`
  expect(gotoPage.mock.calls).toEqual(isPrivate ? [[orderPage]] : [])
})
