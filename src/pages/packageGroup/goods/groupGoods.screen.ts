/*
 * Uses the group item page as a shopper would, against a shop whose replies a test can change,
 * hold back or let fail. Replies that the first load needs are set between openShop and
 * showClient; openClient is enough where the usual ones will do. The tests then tap and look at
 * what is shown, which page is on top and which calls were sent. A held reply leaves time to act
 * while a call is running. Several checks that something doesn't happen follow a short pause,
 * because there is no event to wait for.
 */
import { expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { host, shareCardOf } from '@/host'
import { changed, held, logIn, noNetwork, openShop } from '@gateway/testing'
import { buttonWith, inSeconds, openClient, sees, showClient, shown, tapQuickly, tapTwice } from '@tests/client'
import { pause } from '@tests/pause'

const PAGES = '/pages/packageGroup/pages/'
const SKU = '5264-S654000191586'
const DETAIL = 'MARKETINGTK/group/sku/detail'
const GROUPS = 'ORDERTK/order/group/findValidGroupByItemId'
const VERIFY = 'ORDERTK/order/group/verifyConfirm'
const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'

const itemPage = (sku: string) => `${PAGES}groupGoodsDetailPage?groupItemSkuId=${sku}`
/**
 * The price may come before or after the label, but it must be there: a button that only says 去参团
 * doesn't match.
 */
const joinButton = () => buttonWith(/￥.*去参团|去参团\s*￥/)
/**
 * Flattens the top page to its last route segment and its query, so that toEqual also notices a
 * parameter too many.
 */
const topPage = () => ({ name: host.pages.at(-1)!.route.split('/').at(-1), ...host.pages.at(-1)!.query })

it('opens one order page with what was shown at the tap, and another after the return', async () => {
  const shop = await openClient(itemPage(SKU))
  await buttonWith('增加数量').click()
  await buttonWith('200g 白茶').click()
  await expect.element(shown.getByText(/净含量:200g;香味:白茶 x1/)).toBeVisible()
  // Choosing the variant has set the quantity back to 1, so the order below must say 2 and not 3.
  await buttonWith('增加数量').click()
  const late = held()
  shop.reply(VERIFY, late.reply)

  // Only the first tap may send a check, since the others find buy.isRunning set. The groupId
  // expected below shows that it was the joining tap that won.
  await tapQuickly(joinButton(), joinButton(), buttonWith(/发起团购/))
  // While the check runs the stepper is inert, so the quantity can't move away from the one being
  // checked.
  await expect.poll(() => document.querySelector('[inert] .van-stepper')).not.toBeNull()
  late.release()

  await expect.poll(topPage).toMatchObject({ name: 'groupSubmitOrderPage' })
  // Anything in `more` would be a second check.
  const [{ groupItemSkuId, groupId }, ...more] = shop.calls(VERIFY) as [Record<string, string>]
  expect([more, groupItemSkuId === SKU, !!groupId]).toEqual([[], false, true])
  expect(topPage()).toMatchObject({ ids: groupItemSkuId, nums: '2', groupId })

  host.back()
  await buttonWith(/发起团购/).click()
  // Opening a group sends no groupId; toEqual would fail if the one from the earlier joining were
  // still there.
  await expect.poll(topPage).toEqual({ name: 'groupSubmitOrderPage', ids: groupItemSkuId, nums: '2' })
})

it('sells an item whose variants have no title', async () => {
  const shop = openShop()
  shop.reply(
    DETAIL,
    changed(({ groupItemSKU, skuList }) => {
      for (const sku of [groupItemSKU, ...skuList]) sku.productTitle = null
    }),
  )
  await showClient(itemPage(SKU))
  await buttonWith(/发起团购/).click()
  await expect.poll(topPage).toMatchObject({ name: 'groupSubmitOrderPage' })
})

it('offers no purchase before the open groups are known, unless their reply takes long', async () => {
  const shop = openShop()
  // This reply is never released, so only the time limit in useOpenGroups can end the waiting.
  shop.reply(GROUPS, held().reply)
  await showClient(itemPage(SKU))
  // The groups are requested once the detail has loaded, so from here on a missing button is due
  // to the groups and not to the item.
  await expect.poll(() => shop.calls(GROUPS).length).toBe(1)
  expect(buttonWith(/单独购买/).query()).toBeNull()
  // Appears after the 1500 milliseconds of PATIENCE, although no groups have come.
  await expect.element(buttonWith(/单独购买/)).toBeVisible()
})

it('opens no order page over the return from another page, but sells again', async () => {
  const shop = await openClient(itemPage(SKU))
  const late = held()
  shop.reply(VERIFY, late.reply)
  await buttonWith(/发起团购/).click()
  await host.push(`${PAGES}groupListPage?id=5264`)
  // The reply arrives while the list page is on top, and the return follows only afterwards.
  late.release()
  await pause(300)
  host.back()
  await expect.element(joinButton()).toBeVisible()
  await pause(300)
  expect(topPage()).toMatchObject({ name: 'groupGoodsDetailPage' })

  // A check still marked as running would swallow this tap, so the order page also proves that the
  // abandoned one has ended.
  await buttonWith(/发起团购/).click()
  await expect.poll(topPage).toMatchObject({ name: 'groupSubmitOrderPage' })
})

it('opens no order page when the item was left during the check', async () => {
  const shop = await openClient(itemPage(SKU))
  const late = held()
  shop.reply(VERIFY, late.reply)
  await buttonWith(/发起团购/).click()
  // Unlike push above, this replaces the item page, so there is no way back to it. An order page
  // opened by the late reply would make two pages.
  await host.redirect(`${PAGES}groupListPage?id=5264`)
  late.release()
  await expect.element(buttonWith('我的团购')).toBeVisible()
  await pause(300)
  expect(host.pages).toHaveLength(1)
})

it.each([
  { who: 'a guest', guest: true, sku: SKU, text: '您还未登录,请先登录' },
  { who: 'a newcomer group', guest: false, sku: '5264-S862000154642', text: '请前往小程序端提交订单' },
])('sends no check for $who', async ({ guest, sku, text }) => {
  const shop = await openClient(itemPage(sku), { guest })
  await buttonWith(/￥.*发起团购|发起团购\s*￥/).click()
  await expect.element(shown.getByRole('dialog')).toHaveTextContent(text)
  // For a newcomer group, openGroup turns to the mini program before it reaches the check.
  expect(shop.calls(VERIFY)).toEqual([])
  await buttonWith(/继续看看|知道了/).click()
})

it("doesn't let the leader join their own group", async () => {
  const shop = openShop()
  shop.reply(
    GROUPS,
    changed(({ result }) => (result[0].memberId = localStore.getMemberID())),
  )
  // The leader is recognised in join by comparing headId with the member's id as texts, before any
  // check is sent.
  await showClient(itemPage(SKU))
  await joinButton().click()
  await sees('您已经参加了此团')
  expect(shop.calls(VERIFY)).toEqual([])
})

it("shows the chosen variant's own price and list price, whatever reply comes late", async () => {
  const shop = openShop()
  const late = held()
  shop.reply(SEARCH, late.reply)
  await showClient(itemPage('5264-S828000151896'))
  // The first search has to be under way before the reply is replaced, or it would get the new one
  // instead of the held one.
  await expect.poll(() => shop.calls(SEARCH).length).toBe(1)
  shop.reply(
    SEARCH,
    changed(({ cbls }) => (cbls[0].salesPrice = 77.7)),
  )
  // Repeats the code that was asked for, because findOwnPrice ignores promotions of other
  // products.
  shop.reply('MARKNEW/mark/mkt/activitySingle', ({ fields }) => ({
    returnCode: 200,
    object: [{ singleCode: fields.singleCodes, promoPrice: 55.5 }],
  }))
  await buttonWith('500g').click()
  // The promotion's 55.5 wins over the searched 77.7, which remains as the list price.
  await expect.element(buttonWith(/单独购买/)).toHaveTextContent('55.5')
  await sees('原价￥77.7')
  late.release()
  await pause(300)
  await expect.element(buttonWith(/单独购买/)).toHaveTextContent('55.5')
})

it('shares and collects the variant shown, with its own list price', async () => {
  const shop = await openClient(itemPage(SKU))
  await buttonWith('200g 白茶').click()
  const title = shown.getByRole('heading', { name: /200g 白茶/ })
  await title.click()
  await title.click()
  await expect.poll(() => shop.calls('DEDEDI/api/sharePoster/getMyPosterList')).toHaveLength(1)
  await pause(300)
  await title.click()
  await buttonWith(/下周上新/).click()
  await sees('采集成功')

  // The loaded detail knows the list price of its own variant only, so the poster fetches the
  // chosen variant's detail. That makes the last detail call the one with the chosen id.
  const { groupItemSkuId } = shop.calls(DETAIL).at(-1)!
  expect(groupItemSkuId).not.toBe(SKU)
  const [{ gather }] = shop.calls('DEDEDI/api/sharePoster/addPosterContent') as [{ gather: string }]
  const address = itemPage(groupItemSkuId!)
  // The list price is sent as text with two decimals, hence 115.30 and not 115.3.
  expect(JSON.parse(gather)).toMatchObject({ commodity_address: address, commodity_old_price: '115.30' })
  expect((await shareCardOf(host.pages.at(-1), 'friends'))?.path).toContain(groupItemSkuId)
})

it('reloads once when a group ends and once when the item ends', async () => {
  const shop = openShop()
  // Set at the first reply and then kept. A reload so brings the same end, by then past; a new end
  // each time would start another countdown and another reload.
  let end: string
  shop.reply(
    DETAIL,
    changed(({ groupItem }) => (groupItem.endTime = end ??= inSeconds(7))),
  )
  let outTime: string
  shop.reply(
    GROUPS,
    changed((page) => (page.result = [{ ...page.result[0], outTime: (outTime ??= inSeconds(3)) }])),
  )
  await showClient(itemPage(SKU))
  await expect.element(joinButton()).toBeVisible()
  await expect.element(buttonWith(/单独购买/)).toBeVisible()
  await sees('活动已结束')
  // Leaves time for a repeated reload to show up in the counts.
  await pause(1500)
  // The detail is loaded at the start and at the item's end. The groups are loaded both times with
  // it, and once more when the group ends after three seconds: 2 and 3 calls.
  expect([shop.calls(DETAIL).length, shop.calls(GROUPS).length]).toEqual([2, 3])
})

it('keeps the item when it ends after a login and cannot be loaded again', async () => {
  const shop = openShop({ guest: true })
  const endTime = inSeconds(3)
  shop.reply(
    DETAIL,
    changed(({ groupItem }) => (groupItem.endTime = endTime)),
  )
  await showClient(itemPage(SKU))
  await expect.element(joinButton()).toBeVisible()
  logIn(shop)
  shop.reply(DETAIL, noNetwork)
  // The second call comes when the item ends, up to three seconds from the start, so the wait must
  // be longer than that.
  await expect.poll(() => shop.calls(DETAIL).length, { timeout: 8000 }).toBe(2)
  await pause(300)
  // The item is loaded with keepsContent, so a failed reload leaves it on the page.
  await expect.element(joinButton()).toBeVisible()
})

it('offers only a new group in the subsidy campaign, also by a link without show_offered', async () => {
  const shop = openShop()
  shop.reply(
    DETAIL,
    changed((detail) => (detail.groupConfig.configId = 1464)),
  )
  // Without show_offered in the address, the configId of the detail alone decides that no groups
  // are offered.
  await showClient(`${PAGES}groupBuyGoodsDetail?groupItemSkuId=${SKU}`)
  await expect.element(buttonWith(/3人成团 发起拼团邀请好友成团/)).toBeVisible()
  // With no groups offered useOpenGroups gets an empty item id and returns before it sends a call.
  expect([host.pages.length, shop.calls(GROUPS)]).toEqual([1, []])
})

it("leads from a private item to a squad's page, and to the account manager after that refusal", async () => {
  const shop = await openClient(`${PAGES}privateGroupGoodsDetailPage?groupItemSkuId=8801-S967000121488`)
  await tapTwice(joinButton())
  await expect.poll(topPage).toMatchObject({ name: 'privateGroupDetailPage', groupItemSkuId: '8801-S967000121488' })
  // One step back must reach the item again, so the double tap may have opened only one squad
  // page.
  host.back()

  await buttonWith(/发起团购/).click()
  await sees('您暂无购买资格，请联系VIP客户经理')
  await buttonWith('VIP客户经理二维码').click()
  await expect.element(shown.getByRole('dialog')).not.toBeInTheDocument()
  // The one check belongs to opening a group; joining a squad only leads to its page.
  expect(shop.calls(VERIFY)).toHaveLength(1)
})
