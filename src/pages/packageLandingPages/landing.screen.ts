/*
 * Runs both landing pages in a test client against a simulated shop whose reply to a path can be
 * replaced. The cases follow the welfare cards, the recommended products and the viewed ones
 * through claims, refusals, lost answers, changes of member and previews. Many of them open
 * another page and come back, because the return fires the show hook in which the page looks
 * again. They check the calls that reached the shop as well as the visible texts.
 */
import { describe, expect, it } from 'vitest'
import { loginRequest } from '@/common/member/loginRequest'
import { host } from '@/host'
import { members, newMember } from '@gateway/model/member/members'
import { changed, held, logIn, lostReply, noNetwork, openShop } from '@gateway/testing'
import { buttonWith, openClient, sees, showClient, shown, tapQuickly, tapTwice } from '@tests/client'

const ONE = '/pages/packageLandingPages/pages/landingTemplatePages'
const TWO = '/pages/packageLandingPages/pages/landingTemplateTwoPages'
const CONFIG = 'PRODUCTTK/push/msg/v1/findRuleConfig'
const CHECK = 'MARKNEW/mark/coupons/checkBatchCode'
const RECEIVE = 'MARKNEW/mark/coupons/receive'
const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
const FUDOU = 'RODUvo/yx/index.php/api/CustomPushMsgFudou/index'
const EXCHANGE = 'RODUvo/yx/index.php/api/CustomPushMsgFudou/exchange'

/**
 * `expect.element` tries again until the text matches, so this also serves as the wait for a
 * lookup or a claim.
 */
const reads = (card: string, text: string) => expect.element(buttonWith(card)).toHaveTextContent(text)

// Each card is paired with the request that claims it, so that the three cases below hold for both
// kinds.
describe.each([
  { card: '优惠券', claim: RECEIVE },
  { card: '福豆', claim: EXCHANGE },
] as const)('the card $card', ({ card, claim }) => {
  it('is claimed once, and still claimed at the next visit', async () => {
    const shop = await openClient(ONE)
    await reads(card, '立即领取')
    await tapTwice(buttonWith(card))
    await sees('领取成功')
    await reads(card, '已领取')
    await tapQuickly(buttonWith(card))

    // The other landing page builds its cards anew, so "claimed" has to come from the shop's
    // answer and not from the state of the first page.
    await showClient(TWO)
    await reads(card, '已领取')
    // Counts over both visits: the double tap and the taps on the claimed card together may send
    // one claim.
    expect(shop.calls(claim)).toHaveLength(1)
  })

  it('stays claimable after a refusal', async () => {
    const shop = await openClient(ONE)
    // The card turns busy while the claim is sent, so this case also shows that a refusal releases
    // it again.
    shop.reply(claim, { returnCode: -2, message: '已经抢光了' })
    await reads(card, '立即领取')
    await buttonWith(card).click()
    await sees('已经抢光了')
    await reads(card, '立即领取')
  })

  it('is claimed when only the answer was lost', async () => {
    const shop = await openClient(ONE)
    // Here the shop carries out the claim and only its answer fails to arrive, unlike the refusal
    // above.
    shop.reply(claim, lostReply)
    await reads(card, '立即领取')
    await buttonWith(card).click()
    await sees('领取成功')
    await reads(card, '已领取')
  })
})

it.each([
  { mobile: '13800138007', text: '还未开始哦！' },
  { mobile: '13800138008', text: '已结束啦！' },
  { mobile: '13800138009', text: '什么都没有哦' },
])('reads $text above the best sellers', async ({ mobile, text }) => {
  const shop = openShop({ guest: true })
  const member = newMember(mobile)
  // The member must be in the shop before the login and the page, so that the first rule lookup is
  // already made for this number.
  members(shop.shop).set(member.id, member)
  logIn(shop, mobile)
  await showClient(TWO)
  await sees(text)
  await sees('热销爆品')
  // `elements()` looks once and doesn't wait. It proves something only after the two texts above
  // have appeared.
  expect(buttonWith(/领取|点击登录/).elements()).toEqual([])
})

it('offers the welfare on the way back once its campaign has begun', async () => {
  const shop = openShop()
  shop.reply(
    CONFIG,
    changed((rule) => (rule.startTime = Date.now() / 1000 + 3600)),
  )
  await showClient(ONE)
  await sees('还未开始哦！')

  // Without a second argument the shop's usual reply applies again, here with a campaign that has
  // begun.
  shop.reply(CONFIG)
  await host.push('/pages/my/setPage')
  await host.back()
  await reads('优惠券', '立即领取')
})

it('asks a guest to log in, and loads the welfare afterwards', async () => {
  const shop = await openClient(ONE, { guest: true })
  await buttonWith('点击登录').click()
  await expect.poll(() => host.pages).toHaveLength(2)
  // The page looks up no rule for a guest, so the login page opens before any such request.
  expect(shop.calls(CONFIG)).toEqual([])

  // Holds back the lookups of both cards. The loading sign stays until both have answered, which
  // gives the test time to see it.
  const slow = held()
  shop.reply(FUDOU, slow.reply)
  shop.reply('MARKNEW/mark/coupons/findBatchCode', slow.reply)
  logIn(shop)
  await host.back()
  await expect.element(shown.getByRole('status', { name: '加载中' })).toBeVisible()
  slow.release()
  await reads('优惠券', '立即领取')
  // Outside a preview the cash card waits for a check of its own, so it must be missing although
  // the coupon is there.
  expect(buttonWith('现金红包').elements()).toEqual([])
})

it("replaces one member's cards with the next member's", async () => {
  const shop = await openClient(ONE)
  await reads('福豆', '5元')
  await host.push('/pages/my/setPage')
  // The member changes while the landing page lies underneath. On the way back the show hook finds
  // another member id than before and redirects the page to its own address, which drops the old
  // cards.
  logIn(shop, '13800138001')
  await host.back()
  await reads('福豆', '3元')
})

it('hides the welfare of a member who has logged out', async () => {
  await openClient(ONE)
  await reads('福豆', '5元')
  await host.push('/pages/my/setPage')
  // An empty member id differs from the previous one too, so logging out takes the same redirect
  // and ends in the guest view.
  loginRequest.LogOut()
  await host.back()
  await sees('您还未登录')
  expect(buttonWith('福豆').elements()).toEqual([])
})

it('previews a rule outside its dates with all cards, and ignores taps', async () => {
  const shop = await openClient(`${ONE}?c=7004`)
  // The 7 days are the fixed status for previews. The list of calls below confirms that no lookup
  // supplied them.
  await reads('福豆', '有效期7天')
  await tapQuickly(buttonWith('优惠券'), buttonWith('福豆'), buttonWith('现金红包'), buttonWith('活动价').first())
  await buttonWith('加入购物车').first().click()

  await reads('现金红包', '立即领取')
  // One page means that neither the cash page nor a product was opened by the taps.
  expect(host.pages).toHaveLength(1)
  for (const path of [CHECK, RECEIVE, FUDOU, EXCHANGE, 'ORDERTK/cart/v1/saveOrUpdateCart'] as const)
    expect(shop.calls(path)).toEqual([])
})

it('shows a failed lookup as a failure, and tries it again', async () => {
  const shop = openShop()
  shop.reply(
    CONFIG,
    changed((rule) => (rule.welfareList = [{ welfareType: 'fudou', welfareValue: 5 }])),
  )
  shop.reply(FUDOU, noNetwork)
  await showClient(ONE)
  await expect.element(buttonWith('重新加载')).toBeVisible()

  shop.reply(FUDOU)
  await buttonWith('重新加载').click()
  await reads('福豆', '立即领取')
})

it('recommends products at their plain price when the rule has no coupon', async () => {
  openShop().reply(
    CONFIG,
    changed((rule) => (rule.welfareList = [{ welfareType: 'fudou', welfareValue: 5 }])),
  )
  await showClient(ONE)

  await expect.element(buttonWith('活动价').first()).toBeVisible()
  expect(buttonWith('券后价').elements()).toEqual([])
})

it('loads the recommended products at the next show after they failed', async () => {
  const shop = openShop()
  // Fails only the search by product codes; other searches, such as one without codes, get the
  // usual answer.
  shop.reply(SEARCH, ({ fields }, usual) => (fields.singleCodes ? noNetwork() : usual()))
  await showClient(ONE)
  await sees('请求失败')

  shop.reply(SEARCH)
  await host.push('/pages/my/setPage')
  await host.back()

  await expect.element(buttonWith('券后价').first()).toBeVisible()
})

it('does not call a coupon claimed because its check failed', async () => {
  // A check that fails counts as claimable, since the shop itself refuses a second claim.
  openShop().reply(CHECK, noNetwork)
  await showClient(ONE)
  await reads('优惠券', '立即领取')
})

it('lists a product as recently viewed on the way back from it', async () => {
  const shop = await openClient(TWO)
  await buttonWith('活动价').first().click()
  // The view is reported in the background. Going back before the report has arrived could make
  // the search for viewed products miss it.
  await expect.poll(() => JSON.stringify(shop.calls('ES/userinfo/insert'))).toContain('goodsDetailPageView')
  await host.back()
  // The full stop at the end belongs to the heading of skin two.
  await sees('会员专享 精选推荐.')
})
