/*
 * Drives the campaign page in a browser and judges it by what a shopper sees and by the requests
 * that reached a simulated shop. A test that needs special answers takes the shop first, sets them
 * with `reply` and only then shows the page, because the page asks for its configuration on
 * opening. `reply` with a path alone brings the normal answer back, which is how recovery from a
 * failure is played. `calls` lists the requests to a path, so its length shows that nothing was
 * sent twice.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import type { ActivityBlock } from '@/common/campaigns/campaignPage'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { changed, held, logIn, lostReply, noNetwork, openShop } from '@gateway/testing'
import { button, openClient, showClient, shown, tapTwice, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const PAGE = '/pages/newdouble11/newdouble11?pageId='
const CONFIGURATION = 'RODUvo/yx/api/page/getActivityData'
const SEARCH = 'SEARCHHK/search/v2/findListByParamsWap'
const RECEIVE = 'MARKNEW/mark/coupons/receive'
const GIFT = 'RODUvo/yx/index.php/api/BestowCashBack/exchange'

const region = (name: string) => shown.getByRole('region', { name })
const entryOf = (menu: string, name: string) => shown.getByRole('navigation', { name: menu }).getByText(name)
const cardsIn = (name: string) => region(name).getByRole('button', { name: '加入购物车' })
/**
 * Exact, because a short text may also be part of a longer one on the page.
 */
const isShown = (text: string) => expect.element(shown.getByText(text, { exact: true })).toBeVisible()

/** How far a section stands below a pinned bar, in whole pixels. */
const gapBelow = (bar: Element, name: string) =>
  Math.abs(Math.round(region(name).element().getBoundingClientRect().top - bar.getBoundingClientRect().bottom))

/** Opens a campaign with only these kinds of block, after `change` has edited them. */
async function openWith(id: string, keys: string[], change: (blocks: ActivityBlock[]) => unknown) {
  // Must come before `showClient`, or the page would load the unedited campaign.
  openShop().reply(
    CONFIGURATION,
    changed(({ data }) => {
      // Filtering keeps the order of the campaign, not that of `keys`; `change` has to pick its
      // blocks by that order.
      data.list = data.list.filter(({ key }: ActivityBlock) => keys.includes(key))
      change(data.list)
    }),
  )
  await showClient(PAGE + id)
}

it('shows the sound blocks of a broken campaign, and a way on from a failed one', async () => {
  const shop = openShop()
  shop.reply(CONFIGURATION, noNetwork)
  await showClient(`${PAGE}110404&cache=1`)
  await expect.element(button('首页')).toBeVisible()
  await expect.element(button('重新加载')).toBeVisible()
  shop.reply(CONFIGURATION)
  await button('重新加载').click()
  for (const name of ['领取满129减15元券', '手提包', '返回栖町>']) await expect.element(button(name)).toBeVisible()
  // The last call is the one made by the reload button: it must still carry the `cache` of the
  // link.
  expect(shop.calls(CONFIGURATION).at(-1)).toMatchObject({ alias: 'newdouble110404', cache: '1' })
})

it.each([
  { id: '112973', name: '满129减15元券', path: RECEIVE },
  { id: '112911', name: '满88减10元券', path: RECEIVE },
  { id: '112958', name: '5福豆', path: GIFT },
] as const)('claims $name once for any number of taps', async ({ id, name, path }) => {
  const shop = await openClient(PAGE + id)
  await expect.element(button(`领取${name}`)).toBeVisible()
  await tapTwice(button(`领取${name}`))
  await isShown('领取成功')
  // The claimed button is tapped too, as it must not send a second claim either.
  await tapTwice(button(`已领取${name}`))
  // Gives a wrong second request time to arrive before the calls are counted.
  await pause(100)
  expect(shop.calls(path)).toHaveLength(1)
})

it.each([
  {
    id: '112973',
    name: '满129减15元券',
    path: RECEIVE,
    object: [{ returnCode: -2, message: '已抢光' }],
    text: '已抢光',
  },
  { id: '112958', name: '5福豆', path: GIFT, object: { data: { isCompleted: false } }, text: '领取失败' },
] as const)(
  'shows a refusal of $name as one, and lets the shopper try again',
  async ({ id, name, path, object, text }) => {
    const shop = await openClient(PAGE + id)
    // The outer `returnCode` of 0 reports success in both cases. The refusal lies deeper: -2 in
    // the coupon's record, `isCompleted: false` in the gift's data. Only the coupon brings its own
    // message.
    shop.reply(path, { returnCode: 0, object })
    await button(`领取${name}`).click()
    await isShown(text)
    shop.reply(path)
    await button(`领取${name}`).click()
    await isShown('领取成功')
  },
)

it('counts 福豆 as claimed when only the answer was lost', async () => {
  const shop = await openClient(`${PAGE}112958`)
  shop.reply(GIFT, lostReply)
  await button('领取5福豆').click()
  await isShown('领取成功')
})

it('offers the next member what the last one has claimed', async () => {
  const shop = await openClient(`${PAGE}112973`)
  await button('领取满129减15元券').click()
  await expect.element(button('已领取满129减15元券')).toBeVisible()
  // The campaign page stays open underneath while the member changes, so on return it has to drop
  // the claimed state by itself.
  await host.push('/pages/my/setPage')
  logIn(shop, '13800138001')
  host.back()
  await expect.element(button('领取满129减15元券')).toBeVisible()
})

it('keeps the floating tools off the button that a low picture shows', async () => {
  await shown.viewport(320, 640)
  // Restores the size for the tests that follow, even if this one fails.
  onTestFinished(() => shown.viewport(390, 844))
  await openClient(`${PAGE}113437`)
  await expect.element(button('分享')).toBeInTheDocument()
  const boxOf = (name: string) => button(name).first().element().getBoundingClientRect()
  // Tucked in at the edge, or below the picture.
  await expect.poll(() => boxOf('分享').left > 300 || boxOf('回到顶部').top >= boxOf('限时秒杀').bottom).toBe(true)
})

it('sends a guest to log in for the fixed coupon, but sends the claim of any other', async () => {
  const shop = await openClient(`${PAGE}112911`, { guest: true })
  await button('领取满169减25元券').click()
  // Waiting for the first claim here makes the final count of one show that the second tap sent
  // none.
  await expect.poll(() => shop.calls(RECEIVE)).toHaveLength(1)
  await button('领取满88减10元券').click()
  await expect.poll(topRoute).toContain('login')
  expect(shop.calls(RECEIVE)).toHaveLength(1)
})

it('leads from each menu entry to its own part, also after a part without a title', async () => {
  // The third block kept is `hot_makeup`. With the title of its second part blanked, a menu that
  // counted only titled parts would lead to the wrong one.
  await openWith('113437', ['header', 'hot_title', 'hot_makeup'], ([, , hot]) => (hot!.value![1]!.title = ''))
  await entryOf('楼层', '母婴好物').click()
  const menu = shown.getByRole('navigation', { name: '楼层' }).element()
  await expect.poll(() => gapBelow(menu, '母婴好物')).toBeLessThan(2)
  await expect.element(shown.getByRole('heading', { name: '品质生活节' })).toBeVisible()

  // The tapped entry stays marked for three seconds of scrolling.
  region('营养保健').element().scrollIntoView()
  // Lets the page handle the scroll event, so that a mark that moved too early would be noticed.
  await pause(100)
  await expect.element(button('母婴好物')).toHaveAttribute('aria-current', 'true')
  // Moves only the clock; the next line then scrolls by one pixel to give the page a reason to
  // mark again.
  vi.setSystemTime(Date.now() + 3000)
  document.querySelector('.scroller')!.scrollTop += 1
  await expect.element(button('营养保健')).toHaveAttribute('aria-current', 'true')
})

// The first box asks for white text on a pale ground, so simply taking over its `color` would fail
// here.
it.each([
  { box: 'color:#fff;background:#fff5f0', isWhite: false },
  { box: 'background:#c00', isWhite: true },
])('writes its own words so that they can be read on $box', async ({ box, isWhite }) => {
  // The style is JSON text inside the JSON answer, hence the extra `stringify`.
  const data = { list: [{ key: 'back', value: [{}] }], uniapp_style: JSON.stringify({ box }) }
  openShop().reply(CONFIGURATION, { returnCode: 0, object: { data } })
  await showClient(`${PAGE}1`)
  await expect.element(button('返回栖町>')).toBeVisible()
  expect(getComputedStyle(button('返回栖町>').element()).color === 'rgb(255, 255, 255)').toBe(isWhite)
})

it('hides a shielded product, and strikes a list price only above 110 % of the price', async () => {
  await openWith('113437', ['hot_makeup'], ([hot]) => {
    const [first, second, third] = hot!.value![0]!.products!
    // 110 is exactly 110 % of 100 and stays unstruck, while 111 is above it. The 200 would be
    // struck too, but its product is shielded, so two cards and one `s` remain. Prices come as
    // numbers and as text.
    const products = [
      { ...first, price: 100, originPrice: '110' },
      { ...second, price: 100, originPrice: 200, supplierName: 'shield' },
      { ...third, price: '100', originPrice: 111 },
    ]
    hot!.value = [{ title: '美食', products }]
  })
  await isShown('￥111')
  expect(cardsIn('美食').all()).toHaveLength(2)
  expect(region('美食').element().querySelectorAll('s')).toHaveLength(1)
})

it('loads the sections and their pictures while the page rests at its top', async () => {
  const shop = await openClient(`${PAGE}112911`)

  await expect.poll(() => region('身体护理').query()?.querySelector('img.picture[loading=eager]')).toBeTruthy()

  // Shows that idle work loaded the pictures, not a scroll.
  expect(document.querySelector('.scroller')!.scrollTop).toBe(0)
  expect(shop.calls(SEARCH)).toHaveLength(7)
})

it('loads sections only when they come near if data is saved, and finds each one after another has grown', async () => {
  // Set before the page opens, since the page reads `saveData` once during its setup.
  // `configurable` allows the property to be deleted afterwards.
  Object.defineProperty(navigator, 'connection', { value: { saveData: true }, configurable: true })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'connection'))
  const shop = await openClient(`${PAGE}112911`)
  await expect.element(entryOf('分类', '面部护肤')).toBeInTheDocument()
  // Leaves time for idle loading to start, so that the empty list of calls means something.
  await pause(500)
  expect(shop.calls(SEARCH)).toEqual([])

  await entryOf('分类', '面部护肤').click()
  await expect.element(cardsIn('面部护肤').first()).toBeVisible()
  const height = () => region('面部护肤').element().clientHeight
  const collapsed = height()
  await region('面部护肤').getByText('加载更多').click()
  await expect.poll(() => cardsIn('面部护肤').all().length).toBeGreaterThan(10)
  // The section must grow a lot: a target position remembered from before would then miss the
  // section below it.
  expect(height()).toBeGreaterThan(2 * collapsed)
  await entryOf('分类', '身体护理').click()
  await expect.poll(() => gapBelow(shown.getByRole('group', { name: '排序' }).element(), '身体护理')).toBeLessThan(2)
  // One request for each of the seven sections; expanding one sends none.
  expect(shop.calls(SEARCH)).toHaveLength(7)
})

it('sorts the section tapped last, by the newest tap, and takes back a sort that failed', async () => {
  const shop = await openClient(`${PAGE}112958`)
  await entryOf('分类', '酒水').click()
  await expect.element(cardsIn('酒水').first()).toBeVisible()
  // Cuts off the currency sign and compares numbers, as text would put 100 before 20.
  const prices = () =>
    [...region('酒水').element().querySelectorAll('.prices .lumo-price')].map((price) => +price.textContent.slice(1))
  const ascending = prices().toSorted((a, b) => a - b)

  // Holds back the answer to the first price sort, which is descending because a tap flips the
  // initial ascending order. The second tap is answered at once, and the late answer must not
  // replace its goods.
  const late = held()
  shop.reply(SEARCH, late.reply)
  await button('价格').click()
  await expect.poll(() => shop.calls(SEARCH).at(-1)).toMatchObject({ sortType: '6', sortViewType: 'false' })
  shop.reply(SEARCH)
  await button('价格').click()
  await expect.poll(prices).toEqual(ascending)
  late.release()

  shop.reply(SEARCH, noNetwork)
  await button('销量').click()
  await isShown('请求失败')
  // The failed sort by sales gives the mark back to the last sort that worked, and the goods stay
  // in its order.
  await expect.element(button('价格')).toHaveAttribute('aria-pressed', 'true')
  expect(prices()).toEqual(ascending)
})

it('loads a failed section again, and counts a product added from it in the cart', async () => {
  const shop = openShop()
  shop.reply(SEARCH, noNetwork)
  await showClient(`${PAGE}112958`)
  const retry = region('酒水').getByText('请求失败，重新加载')
  await expect.element(retry).toBeVisible()
  shop.reply(SEARCH)
  await retry.click()
  // The count appears only after the cart has been read, so wait for a number before taking it as
  // the base.
  await expect.element(button(/^购物车，\d+种商品/)).toBeInTheDocument()
  const count = Number(button(/^购物车/).element().textContent)
  await cardsIn('酒水').first().click()
  await expect.element(button(`购物车，${count + 1}种商品`)).toBeInTheDocument()
  // The cart request names the campaign that the product was added from.
  expect(shop.calls('ORDERTK/cart/v1/saveOrUpdateCart')[0]!.thirdPartyInfo).toContain('newdouble112958')
})

it('binds the tag that an earlier link left behind', async () => {
  const shop = openShop()
  localStore.setShareTag('FRIEND01')
  await showClient(`${PAGE}112958`)
  await expect.poll(() => shop.calls('MEMBERTK/member/v1/updateLoginGuide')).toMatchObject([{ guideNo: 'FRIEND01' }])
})

it('earns the boost of a red packet even when the page was left', async () => {
  const shop = await openClient('/pages/my/setPage')
  // Only intervals are faked, and before the page opens, so that its countdown uses them. Timeouts
  // stay real, and loading and polling go on.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  await host.push(`${PAGE}112973&prizeCashId=P1`)
  await expect.element(shown.getByText('15s')).toBeInTheDocument()
  vi.advanceTimersByTime(5000)
  host.back()
  // Makes sure that the page is gone before time moves on. Of the 15 seconds 10 are left, and the
  // 30 below cover them.
  await expect.element(shown.getByText('10s')).not.toBeInTheDocument()
  vi.advanceTimersByTime(30_000)
  await isShown('恭喜您获得0.36元红包')
  // The list has to match in length too, so the boost is sent exactly once.
  expect(shop.calls('RODUvo/yx/api/PrizeCash/boostCash')).toMatchObject([{ prizeCashId: 'P1', boostType: '2' }])
})
