/*
 * Tests the product page, and in places the older `goodSkip`, in a real browser against a
 * simulated shop. Replies can be held, replaced or made to fail, which lets a test act at an exact
 * moment of a request, such as closing the sheet during a claim. The results are read from the
 * visible page, the host's page stack and the requests that the shop recorded.
 */
import { expect, it } from 'vitest'
import { userEvent } from 'vitest/browser'
import { openGoods } from '@/common/goods/knownGoods'
import { localStore } from '@/common/storage/localStore'
import { markToday } from '@/common/storage/onceADay'
import { host } from '@/host'
import { after, held, holdNext, logIn, noNetwork } from '@gateway/testing'
import { button, openClient, sees, shown, tapTwice, topPage, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const PAGE = '/pages/goodsDetails/goodsDetailsPages'
const DETAIL = 'PRODUCTTK/single/v1/detail-new'
/** In stock, at its plain price. */
const plain = 'S654000191586'

/**
 * The page and the sheet have buttons with the same names, so those in the sheet are looked up
 * within it.
 */
const sheet = shown.getByRole('dialog', { name: '选择规格' })

/** The premium offer would cover the page after five seconds in a slow run. */
async function openWithoutOffer(...options: Parameters<typeof openClient>) {
  const shop = await openClient(...options)
  markToday('orvell_member_oneDay')
  return shop
}

it.each([
  { kind: 'a plain price', code: plain, title: '海盐护龈牙膏', price: 69.9, later: '预估券后价￥61.90' },
  { kind: 'a lasting offer', code: 'S822000103316', title: '绿藻净澈洁面啫喱', price: 59.9, label: '大牌精选' },
  { kind: 'a special price', code: 'S497000136400', title: '胜肽紧致精华', price: 228.4, label: '限时立减' },
])('opens at once with what the list knew of $kind, and loads the rest without a jump', async (goods) => {
  // The plain product brings its own `later` text; the two offers share the default, a note that
  // the price goes back up.
  const { code, title: name, price, label = '', later = /到期恢复原价/ } = goods
  const shop = await openWithoutOffer('/pages/my/setPage')
  // While this reply is held, what the page shows of the product can only come from `openGoods`.
  const slow = holdNext(shop, DETAIL)
  void openGoods({ code, title: name, picture: '', price, labels: [{ text: label }] })
  const title = shown.getByRole('heading', { name: new RegExp(name) })
  await expect.element(title).toBeVisible()
  // The whole yuan must stand in an element of their own: 69.9 is looked up as exactly "69".
  await expect.element(shown.getByText(String(Math.floor(price)), { exact: true }).first()).toBeVisible()
  expect(shop.calls('MARKNEW/mark/mkt/activitySingle')).toHaveLength(0)
  // Measured before the details arrive, to compare with the position afterwards.
  const { top } = title.element().getBoundingClientRect()
  slow.release()

  await sees(later)
  // Without a Chinese font, lines differ by 2 px. A row that appears late moves the title by far more.
  expect(Math.abs(title.element().getBoundingClientRect().top - top)).toBeLessThan(4)
})

it('shows the coupon behind the estimate in full also when the chips overflow their row', async () => {
  await openWithoutOffer(`${PAGE}?code=${plain}`)
  const chip = shown.getByText('满49减8')
  await expect.element(chip).toBeInTheDocument()
  const row = chip.element().parentElement!
  // Makes the row too narrow for its chips, whatever the width of the window.
  row.style.maxWidth = '160px'

  const [inner, outer] = [chip.element(), row].map((element) => element.getBoundingClientRect())
  // One pixel is allowed for rounding.
  expect(inner!.right).toBeLessThanOrEqual(outer!.right + 1)
  expect(inner!.bottom).toBeLessThanOrEqual(outer!.bottom + 1)
})

it('claims coupons and opens one checkout for two taps, also when the claim is refused', async () => {
  const shop = await openWithoutOffer(`${PAGE}?code=${plain}`)
  // The claim takes a while and then fails, so the second tap falls into the time when it is still
  // running.
  shop.reply('MARKNEW/mark/coupons/receive', async (call, usual) => {
    await after(200)(call, usual)
    return { returnCode: -2, message: '领取人数过多' }
  })
  await button(/^立即购买/).click()
  await button('增加数量').click()
  const buy = sheet.getByRole('button', { name: /^立即购买/ })
  await tapTwice(buy)
  await expect.poll(topRoute).toBe('pages/order/createOrder')
  // The whole page stack is compared, because a second checkout would show up as a third page.
  expect(host.pages.map((page) => page.query)).toEqual([
    { code: plain },
    expect.objectContaining({ codes: plain, qty: '2' }),
  ])
  expect(shop.calls('MARKNEW/mark/coupons/receive')).toHaveLength(1)
  expect(localStore.getStorageSync('thirdPartyInfo')).toMatchObject({ [plain]: { singleCode: plain } })
})

it('opens no checkout for a shopper who closes the sheet during the claim', async () => {
  const shop = await openWithoutOffer(`${PAGE}?code=${plain}`)
  const claim = holdNext(shop, 'MARKNEW/mark/coupons/receive')
  await button(/^立即购买/).click()
  const buy = sheet.getByRole('button', { name: /^立即购买/ })
  await buy.click()
  // Waits until the claim has reached the shop; closing the sheet earlier would test a different
  // case.
  await claim.arrived
  await userEvent.keyboard('{Escape}')
  await expect.element(sheet).not.toBeInTheDocument()
  claim.release()

  // The sheet is opened again to see the buy button lose its loading state. Only after that does
  // an unchanged page prove that no checkout followed.
  await button(/^立即购买/).click()
  await expect.element(buy).not.toHaveClass('van-button--loading')
  expect(topPage().query).toEqual({ code: plain })
})

it('keeps the choice that was bought while its coupons are claimed', async () => {
  const shop = await openWithoutOffer(`${PAGE}?code=${plain}`)
  const claim = holdNext(shop, 'MARKNEW/mark/coupons/receive')
  await button(/^立即购买/).click()
  await sheet.getByRole('button', { name: /^立即购买/ }).click()
  await claim.arrived
  // This tap on another option must have no effect while the claim is running.
  await sheet.getByRole('button', { name: '白茶' }).click()
  await expect.element(sheet.getByText('120g 薄荷')).toBeVisible()
  expect(document.querySelector('[inert] .van-stepper')).not.toBeNull()
  claim.release()
  await expect.poll(topRoute).toBe('pages/order/createOrder')
  // The one call is from opening the page, so the tap on 白茶 loaded no other variant.
  expect(shop.calls(DETAIL)).toHaveLength(1)
})

it('sells the chosen option only once it has loaded, and credits the page that the cart names', async () => {
  localStore.setStorageSync('lumo_toGoodsDetail', '')
  const shop = await openWithoutOffer('/pages/my/setPage')
  const handOff = { thirdPartyFlow: '专题', thirdPartyObjectId: '4201', cpages: 'a,b' }
  // Stored under the product's code before its page opens; the cart request below must carry these
  // values.
  localStore.setStorageSync('lumo_toGoodsDetail', { [plain]: handOff })
  await host.push(`${PAGE}?code=${plain}`)
  await button('加入购物车').click()
  const slow = held()
  shop.reply(DETAIL, slow.reply)
  await sheet.getByRole('button', { name: '白茶' }).click()
  // `force` skips the wait for the button to become clickable, so the tap lands while the variant
  // is still loading.
  await sheet.getByRole('button', { name: '加入购物车' }).click({ force: true })
  expect(shop.calls('ORDERTK/cart/v1/saveOrUpdateCart')).toHaveLength(0)

  // The choice stays when the sheet is closed and opened again meanwhile.
  await userEvent.keyboard('{Escape}')
  await expect.element(sheet).not.toBeInTheDocument()
  await button('加入购物车').click()
  await expect.element(sheet.getByRole('button', { name: '白茶' })).toHaveAttribute('aria-pressed', 'true')

  slow.release()
  await expect.element(sheet.getByText('120g 白茶')).toBeVisible()
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await sees('添加购物车成功！')
  const [added] = shop.calls('ORDERTK/cart/v1/saveOrUpdateCart')
  // `cpages` from the hand-off arrives in the cart request as `paths`.
  expect(added).toMatchObject({ qty: '1', figureUpFlag: 'true', paths: 'a,b' })
  // The cart gets the code of the chosen variant, not the one in the page's address.
  expect(added!.singleCode).not.toBe(plain)
  expect(JSON.parse(added!.thirdPartyInfo!)).toMatchObject({ thirdPartyFlow: '专题', thirdPartyObjectId: '4201' })
  // The hand-off is used up, so it can't be credited a second time.
  expect(localStore.getStorageSync('lumo_toGoodsDetail')).toBe('')
})

it('adds once for quick taps, and buys nothing while the sheet slides out', async () => {
  const shop = await openWithoutOffer(`${PAGE}?code=${plain}`)
  await button('加入购物车').click()
  await tapTwice(sheet.getByRole('button', { name: '加入购物车' }))
  // The class exists only during the closing animation, hence the short polling interval.
  await expect.poll(() => document.querySelector('.van-popup-slide-bottom-leave-active'), { interval: 10 }).toBeTruthy()
  const buttons = [...document.querySelectorAll<HTMLElement>('[role=dialog] footer button')]
  // The sheet was opened for the cart, and while it closes it must not show a buy button in its
  // place.
  expect(buttons.map(({ innerText }) => innerText)).toEqual([expect.stringContaining('加入购物车')])
  // A direct DOM click doesn't wait for the moving button to come to rest. The count below shows
  // that it adds nothing.
  buttons[0]!.click()

  await expect.element(sheet).not.toBeInTheDocument()
  expect(topPage().query).toEqual({ code: plain })
  expect(shop.calls('ORDERTK/cart/v1/saveOrUpdateCart')).toHaveLength(1)
})

it('goes on selling the variant shown when another option cannot be loaded', async () => {
  const shop = await openWithoutOffer(`${PAGE}?code=${plain}`)
  await button('加入购物车').click()
  // Set after the page has loaded, so only the request for the other option fails.
  shop.reply(DETAIL, noNetwork)
  const other = sheet.getByRole('button', { name: '白茶' })
  await other.click()
  await sees('您的网络异常，请查看网络状况！')
  // The failed choice is taken back, so the marked option matches the variant that is sold.
  await expect.element(other).toHaveAttribute('aria-pressed', 'false')
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await expect.poll(() => shop.calls('ORDERTK/cart/v1/saveOrUpdateCart')).toMatchObject([{ singleCode: plain }])
})

it('lets a guest browse, and reloads for the member after the login', async () => {
  const shop = await openWithoutOffer(`${PAGE}?code=${plain}`, { guest: true })
  await shown.getByRole('button', { name: '关闭' }).click()
  await button(/^立即购买/).click()
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')
  const member = logIn(shop)
  // Must be in place before going back, since the return triggers the reload that asks for it.
  shop.reply('MEMBERTK/collect/v1/isCollect', { returnCode: 0, object: true })
  host.back()
  await expect.element(button('收藏')).toHaveAttribute('aria-pressed', 'true')
  // The last detail request is the one made after the login, and it carries the member's id.
  expect(shop.calls(DETAIL).at(-1)).toMatchObject({ memberId: member.id })
})

it.each([
  { what: 'sold out', code: 'S357000200761', text: '到货提醒' },
  { what: 'off the shelf', code: 'S560000203880', text: '已下架' },
])('offers no purchase for a product that is $what', async ({ code, text }) => {
  await openWithoutOffer(`${PAGE}?code=${code}`)
  await expect.element(button(text)).toBeVisible()
  await expect.element(button('加入购物车')).not.toBeInTheDocument()
})

it('requests a back-in-stock notice once, and adds a favourite', async () => {
  await openWithoutOffer(`${PAGE}?code=S357000200761`)
  await button('到货提醒').click()
  await sees('提醒成功')
  // The same button now reports that the notice exists already.
  await button('到货提醒').click()
  await sees('已提醒')
  await button('收藏').click()
  await sees('收藏成功!')
})

// `showIntegral=Y` alone isn't enough: the first product leads to a points checkout, while the
// second, without such an offer, keeps its cart button.
it('sells for points what has a points offer, and all else as usual', async () => {
  await openWithoutOffer(`${PAGE}?code=S795000152886&showIntegral=Y`)
  await sees('禾岚积分')
  await button(/^立即购买/).click()
  await sheet.getByRole('button', { name: /^立即购买/ }).click()
  await expect.poll(() => topPage().query).toMatchObject({ ids: 'S795000152886', listId: '1001' })

  await openWithoutOffer(`${PAGE}?code=${plain}&showIntegral=Y`)
  await expect.element(button('加入购物车')).toBeVisible()
  await expect.element(shown.getByText('禾岚积分')).not.toBeInTheDocument()
})

it('offers a retry when the product cannot be loaded', async () => {
  const shop = await openWithoutOffer('/pages/my/setPage')
  shop.reply(DETAIL, noNetwork)
  await host.push(`${PAGE}?code=S241000129602`)
  await sees('您的网络异常，请查看网络状况！')
  // Brings the usual reply back before the retry.
  shop.reply(DETAIL)
  await button('重新加载').click()
  await expect.element(shown.getByRole('heading', { name: /氨基酸温和洁面乳/ })).toBeVisible()
})

it.each([
  { page: PAGE, invitation: /^首次添加禾岚栖町福利官/ },
  { page: '/pages/goodsDetails/goodSkip', invitation: /^添加禾岚栖町福利官/ },
])('shows members without a guide how to get a coupon on $page', async ({ page, invitation }) => {
  const shop = await openWithoutOffer(`${page}?code=${plain}`)
  // Replaced once the page is open, so the answer applies to the requests that follow, such as
  // those after the tap.
  shop.reply('ESHK/api/services/scrm/userHasWeCom', { code: 200, data: { type_we_com: '0' } })
  await button('立即领取').click()
  await sees(invitation)
  await expect.element(shown.getByRole('dialog', { name: '重要提示' })).toBeVisible()
})

it('sells nothing for points on the older page, where guests choose before they log in', async () => {
  await openWithoutOffer('/pages/goodsDetails/goodSkip?code=S540000206920&showIntegral=Y', { guest: true })
  await shown.getByRole('button', { name: '关闭' }).click()
  await sees('满99包邮')
  await expect.element(shown.getByText('禾岚积分')).not.toBeInTheDocument()
  // A guest gets as far as the sheet here; on the newer page the first tap on the buy button
  // already leads to the login.
  await button('加入购物车').click()
  await sheet.getByRole('button', { name: '加入购物车' }).click()
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')
})

it('opens no marketing material for a shopper who goes back before the list has arrived', async () => {
  const shop = await openWithoutOffer('/pages/my/setPage')
  await host.push(`${PAGE}?code=${plain}`)
  const list = holdNext(shop, 'GROWGRASS/recommend/privatearea/v1/findList')
  await button(/点击查看私域素材/).click()
  // The request must be under way before the shopper leaves, or the late answer wouldn't be
  // tested.
  await list.arrived
  await host.back()
  list.release()
  // A page that doesn't open can't be waited for, so the test gives a wrong one time to appear.
  await pause(300)
  expect(topRoute()).toBe('pages/my/setPage')
})
