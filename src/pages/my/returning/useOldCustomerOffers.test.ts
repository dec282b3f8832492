import { expect, it, vi } from 'vitest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'
import { changed, held, logIn, noNetwork, openShop } from '@gateway/testing'
import { isClaimed, useOldCustomerOffers } from './useOldCustomerOffers'

const CONFIGURATION = 'MARKNEW/mark/cms/oldManConf'
const BATCHES = 'MARKNEW/mark/coupons/findBatchCode'
const RECEIVE = 'MARKNEW/mark/coupons/receive'
const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'

async function openOffers() {
  const offers = useOldCustomerOffers()
  await offers.configuration.load()
  await expect.poll(() => offers.mainCoupon.value && offers.noThreshold.goods.status.value).toBe('ready')
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast').mockClear()
  return { ...offers, toast, claimMain: () => offers.claim(offers.mainCoupon.value!) }
}

it('searches by price only when the coupon’s threshold is known', async () => {
  const shop = openShop()
  shop.reply(
    CONFIGURATION,
    changed((object) => (object.welfareOne = '1234567')),
  )
  const late = held()
  shop.reply(BATCHES, late.reply)
  const { configuration, special } = useOldCustomerOffers()
  await configuration.load()
  await expect.poll(() => shop.calls(BATCHES)).toHaveLength(3)
  expect(shop.calls(SEARCH)).toEqual([])

  late.release()
  await expect.poll(() => special.goods.status.value).toBe('ready')
  expect(shop.calls(SEARCH)).toContainEqual(expect.objectContaining({ salesPriceMin: '100', salesPriceMax: '400' }))
})

it('shows configured products in their order, as often as they are named', async () => {
  const [first, second] = ['S654000191586', 'S241000129602']
  const welfareTwo = [first, 'S000000000000', second, first].join()
  openShop().reply(
    CONFIGURATION,
    changed((object) => Object.assign(object, { welfareTwo })),
  )
  const { noThreshold } = await openOffers()
  expect(noThreshold.goods.data.value!.map(({ code }) => code)).toEqual([first, second, first])
})

it('offers a section’s coupon only together with its discount', async () => {
  openShop().reply(
    CONFIGURATION,
    changed((object) => (object.deductCouponsOne = null)),
  )
  const { sectionCoupons } = await openOffers()
  expect(sectionCoupons.value.map(({ name }) => name)).toEqual(['老友无门槛券'])
})

it.each([
  { reply: { returnCode: 0, object: null }, problem: '活动已结束' },
  { reply: { returnCode: -2, message: '服务繁忙' }, problem: '服务繁忙' },
])('says "$problem" for a configuration of $reply', async ({ reply, problem }) => {
  openShop().reply(CONFIGURATION, reply)
  const { configuration } = useOldCustomerOffers()
  await configuration.load()
  expect(configuration.problem.value).toBe(problem)
})

it('claims once for any number of taps, and forgets the claim for the next member', async () => {
  const shop = openShop()
  const { claimMain, mainCoupon, coupons, toast } = await openOffers()
  await Promise.all([claimMain(), claimMain()])
  await claimMain()
  expect(shop.calls(RECEIVE)).toHaveLength(1)
  expect(toast.mock.calls.flat()).toEqual(['领取成功', '您已领取'])

  logIn(shop, '13800138001')
  await coupons.load()
  expect(isClaimed(mainCoupon.value!)).toBe(false)
})

it('claims a coupon whose code came as a number', async () => {
  openShop().reply(
    BATCHES,
    changed((batches) =>
      batches.forEach((batch: { batchCode: unknown }) => (batch.batchCode = Number(batch.batchCode))),
    ),
  )
  const { claimMain, mainCoupon } = await openOffers()
  await claimMain()
  expect(isClaimed(mainCoupon.value!)).toBe(true)
})

it('claims a second coupon while the first is still on its way', async () => {
  openShop()
  const { claim, mainCoupon, sectionCoupons } = await openOffers()
  const offered = () => [mainCoupon.value!, ...sectionCoupons.value]
  await Promise.all(offered().map(claim))
  expect(offered().map(isClaimed)).toEqual([true, true, true])
})

it('reports a failed lookup of the coupons, and recovers from it', async () => {
  const shop = openShop()
  shop.reply(BATCHES, { returnCode: -2, message: '服务繁忙' })
  const { configuration, coupons, mainCoupon } = useOldCustomerOffers()
  await configuration.load()
  await expect.poll(() => coupons.problem.value).toBe('服务繁忙')

  shop.reply(BATCHES)
  await coupons.load()
  expect([coupons.problem.value, mainCoupon.value?.name]).toEqual(['', '老用户专享券'])
})

it('refuses a member without orders', async () => {
  const shop = openShop()
  localStore.set_orderCount(0)
  const { claimMain, toast } = await openOffers()
  await claimMain()
  expect([shop.calls(RECEIVE), toast.mock.calls.flat()]).toEqual([[], ['您不是老用户']])
})

it('shows the refusal of the batch, and learns of a claim whose reply was lost', async () => {
  const shop = openShop()
  const { claimMain, mainCoupon, toast } = await openOffers()
  shop.reply(RECEIVE, { returnCode: 0, object: [{ returnCode: -2, message: '已抢光' }] })
  await claimMain()
  expect([toast.mock.calls.flat(), isClaimed(mainCoupon.value!)]).toEqual([['已抢光'], false])

  shop.reply(RECEIVE, (_, usual) => usual().then(noNetwork))
  await claimMain()
  expect(isClaimed(mainCoupon.value!)).toBe(true)
})
