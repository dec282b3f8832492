/*
 * Drives the coupon pages through their visible controls: the two choosers, the member's list, the
 * claim pages and the activation of a code. The test shop's replies can be replaced, held back or
 * lost, which lets a test act while a call is still open. The results are read from the page, the
 * current route, the calls that the shop received and the choices handed to the opener.
 */
import { expect, it } from 'vitest'
import { openLegacyCouponChooser, useCouponChooser } from '@/common/coupons/couponChoosers'
import type { CouponChoice } from '@/common/coupons/coupons'
import { findHeldCoupons, findHeldLegacyCoupons } from '@/common/coupons/heldCoupons'
import { host } from '@/host'
import { held, holdNext, lostReply } from '@gateway/testing'
import { openClient, sees, shown, topPage, topRoute } from '@tests/client'

const GET_COUPONS = 'MARKNEW/mark/coupons/getCoupons'

/**
 * Sorts the member's unused coupons that are not overdue by couponsType, "1" and "2", into the two
 * lists that the chooser is opened with.
 */
async function heldCoupons() {
  const { rows } = await findHeldCoupons({ isUse: 'N', beOverdue: 'N', pageNum: 1, pageSize: 100 })
  return {
    couponsOrderItem: rows.filter(({ couponsType }) => couponsType === '1'),
    couponsOrderMember: rows.filter(({ couponsType }) => couponsType === '2'),
  }
}

it('returns one coupon of each kind, and only to the page that opened the chooser', async () => {
  await openClient('/pages/my/setPage')
  const { couponsOrderItem, couponsOrderMember } = await heldCoupons()
  const choices: (CouponChoice | null)[] = []
  const foreign: unknown[] = []
  const open = useCouponChooser((choice) => choices.push(choice))
  // A second chooser on the same page that is never opened; its callback must stay silent.
  useCouponChooser((choice) => foreign.push(choice))
  const beauty = couponsOrderItem.find(({ name }) => name === '美妆护肤专享券')!
  const usable = { couponsOrderItem, couponsOrderMember: couponsOrderMember.slice(0, 1) }

  open(usable, { goods_coupons: beauty.couponsNo })
  const ticket = (name: string) => shown.getByRole('checkbox', { name })
  await expect.element(ticket('美妆护肤专享券')).toBeChecked()
  // The selected coupon comes first, and the coupon of the other kind is marked as stackable.
  await expect.element(shown.getByRole('checkbox').first()).toHaveTextContent('美妆护肤专享券')
  await expect.element(ticket('会员日全场通用券')).toHaveTextContent('可叠加')

  // A coupon of the same kind replaces the selected one, while the next click adds one of the
  // other kind beside it.
  await ticket('营养保健焕新券').click()
  await expect.element(ticket('美妆护肤专享券')).not.toBeChecked()
  await ticket('会员日全场通用券').click()
  await shown.getByRole('button', { name: '确 定' }).click()

  const numberOf = (name: string) =>
    [...couponsOrderItem, ...couponsOrderMember].find((coupon) => coupon.name === name)!.couponsNo
  // The selection is reported once, on confirming, and not with each click.
  expect(choices).toEqual([{ goods_coupons: numberOf('营养保健焕新券'), member_coupons: numberOf('会员日全场通用券') }])
  expect(foreign).toEqual([])
  expect(topRoute()).toBe('pages/my/setPage')
})

it('shows why the coupons failed to load, and retries', async () => {
  const shop = await openClient('/pages/my/setPage')
  const usable = await heldCoupons()
  shop.reply(GET_COUPONS, { returnCode: -1, message: '系统繁忙' })
  const choices: unknown[] = []
  useCouponChooser((choice) => choices.push(choice))(usable, null)
  await sees('系统繁忙')

  // Without a second argument the shop's usual answer is back, so the retry succeeds.
  shop.reply(GET_COUPONS)
  await shown.getByRole('button', { name: '重新加载' }).click()
  await shown.getByText('不使用优惠券').click()
  // Declining coupons is reported as null, with no need to confirm.
  expect(choices).toEqual([null])
})

it('returns the 禾岚券 that was tapped last', async () => {
  await openClient('/pages/my/setPage')
  const { rows: result } = await findHeldLegacyCoupons({ pageSize: 20, pageIndex: 1, status: 0 })
  const choices: string[] = []
  openLegacyCouponChooser(result, '', (couponNo) => choices.push(couponNo))
  await expect.element(shown.getByRole('checkbox', { name: '不使用优惠券' })).toBeChecked()
  const tickets = shown.getByRole('checkbox', { name: '禾岚券' })
  await expect.element(tickets.last()).toBeVisible()
  // Native clicks in one loop leave the page no time to close between the taps, as awaited clicks
  // could.
  for (const ticket of [tickets.first(), tickets.last()]) (ticket.element() as HTMLElement).click()
  await expect.poll(() => choices).toEqual([result.at(-1)!.couponNo])
  await expect.poll(topRoute).toBe('pages/my/setPage')
})

it('lists the coupons of the member and opens the goods that one applies to', async () => {
  const shop = await openClient('/pages/newDiscountCoupon/newMyCoupon')
  await expect.element(shown.getByRole('tab', { name: '优惠券(11)' })).toBeVisible()
  await shown.getByRole('tab', { name: '禾岚券(2)' }).click()
  await sees('品质生活禾岚券')
  await shown.getByRole('tab', { name: '优惠券(11)' }).click()
  await shown.getByRole('button', { name: '美妆护肤专享券' }).click()
  expect(topPage().query).toMatchObject({ sTitle: '美妆护肤专享券', searchVua: '299', batchCode: '30010001' })

  // The list is empty from now on; seeing that after the return shows that the page loads again
  // when it is uncovered.
  shop.reply(GET_COUPONS, { returnCode: 0, object: { rows: [], total: 0 } })
  host.back()
  await sees('暂无优惠券')
})

it('sends a guest to the login page once', async () => {
  await openClient('/pages/newDiscountCoupon/newMyCoupon', { guest: true })
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')
  // Back on the list and still a guest, the shopper must get an explanation there; opening the
  // login again would leave no way out.
  host.back()
  await sees('您还未登录，请先登录！')
  expect(topRoute()).toBe('pages/newDiscountCoupon/newMyCoupon')
})

it('claims a product coupon once, then opens the goods that it applies to', async () => {
  const shop = await openClient('/pages/newDiscountCoupon/newGetCoupon?code=S654000191586')
  const ticket = shown.getByRole('button', { name: '满139元可用' })
  await expect.element(ticket).toHaveTextContent('立即领取')
  await ticket.click()
  await expect.element(ticket).toHaveTextContent('去使用')
  // The same button now leads to the goods; the single call counted below shows that this tap
  // claimed nothing.
  await ticket.click()
  expect(topPage().query.batchCode).toBe('30010007')
  expect(shop.calls('MARKNEW/mark/coupons/receive')).toHaveLength(1)
})

it('claims two coupons that are tapped in a row, each of them once', async () => {
  const shop = await openClient('/pages/newDiscountCoupon/newGetCoupon')
  const answer = held()
  shop.reply('MARKNEW/mark/coupons/receive', answer.reply)
  const tickets = ['禾小栖品牌券', '香港直邮专享券'].map((name) => shown.getByRole('button', { name }))
  // Both coupons are tapped twice while no claim has been answered: four taps for the two calls
  // expected below.
  for (const ticket of [...tickets, ...tickets]) await ticket.click()
  answer.release()
  for (const ticket of tickets) await expect.element(ticket).toHaveTextContent('去使用')
  expect(shop.calls('MARKNEW/mark/coupons/receive')).toHaveLength(2)
})

it.each([
  { page: 'newDiscountCoupon/newGetCoupon', name: '满139元可用', call: 'MARKNEW/mark/coupons/receive' },
  { page: 'discountCoupon/getCoupon', name: '大额禾岚券', call: 'SNSTC/sns/coupon/v1/publishSignleCoupon' },
] as const)('$page shows a coupon as held when the answer to its claim got lost', async ({ page, name, call }) => {
  const shop = await openClient(`/pages/${page}?code=S654000191586`)
  // A lost answer leaves open whether the claim went through, so the page has to find out instead
  // of reporting a failure.
  shop.reply(call, lostReply)
  const ticket = shown.getByRole('button', { name })
  await ticket.click()
  await expect.element(ticket).toHaveTextContent('去使用')
})

it('shows a guest the offers and asks for a login when one is claimed', async () => {
  await openClient('/pages/newDiscountCoupon/findBatchCode?code=30030001,30030003', { guest: true })
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')
  // Leaving the login page brings the guest to the offers, which can be seen without logging in.
  host.back()
  await shown.getByRole('button', { name: '全场满799减80' }).click()
  expect(topRoute()).toBe('pages/login/verificationCodePages')
})

it('lists a coupon that was activated after the shopper had gone back', async () => {
  const shop = await openClient('/pages/newDiscountCoupon/newMyCoupon')
  await shown.getByRole('button', { name: '优惠券码兑换' }).click()
  const answer = holdNext(shop, 'MARKNEW/mark/coupons/exchange')
  await shown.getByPlaceholder('请输入优惠券券码').fill('HELAN00001888888')
  await shown.getByRole('button', { name: '激 活' }).click()
  // Going back only after the call has arrived makes sure that the activation is under way by
  // then.
  await answer.arrived
  host.back()
  // Still 11, since the exchange is unanswered; after the release the open list must change to 12
  // without another visit.
  await expect.element(shown.getByRole('tab', { name: '优惠券(11)' })).toBeVisible()

  answer.release()
  await expect.element(shown.getByRole('tab', { name: '优惠券(12)' })).toBeVisible()
})

it('goes back after an activation even if the page was hidden during the delay', async () => {
  await openClient('/pages/newDiscountCoupon/newMyCoupon')
  await shown.getByRole('button', { name: '优惠券码兑换' }).click()
  // The code of the previous test with a space in it, which is accepted all the same.
  await shown.getByPlaceholder('请输入优惠券券码').fill('HELAN00001 888888')
  await shown.getByRole('button', { name: '激 活' }).click()
  await expect.poll(() => document.body.textContent).toContain('激活成功')

  // Another page covers the activation page before it has gone back by itself; it still has to do
  // so once it is on top again.
  await host.push('/pages/my/setPage')
  host.back()
  await expect.poll(topRoute).toBe('pages/newDiscountCoupon/newMyCoupon')
})
