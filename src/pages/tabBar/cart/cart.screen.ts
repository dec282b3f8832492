/*
 * Plays through the cart tab as a shopper would: logging in, selecting, deleting, retrying after a
 * failure and adding a recommended product. The tests prepare the cart in the simulated shop
 * before the client opens, then follow both the screen and the badge of the tab. The badge is
 * updated separately from the page, so it is mostly polled.
 */
import { expect, it } from 'vitest'
import { page } from 'vitest/browser'
import { loginRequest } from '@/common/member/loginRequest'
import { host } from '@/host'
import { findMember } from '@gateway/model/member/members'
import { addToCart, removeLines } from '@gateway/model/order/cart'
import { logIn, noNetwork, openShop } from '@gateway/testing'
import { button, openClient, sees, showClient } from '@tests/client'

const CART = '/pages/tabBar/shoppingCartPages'
const text = (words: string) => page.getByText(words, { exact: true })
/**
 * Undefined when the tab has no badge.
 */
const badge = () => host.badges.get(3)

/** Opens the shop with only these products in the member's cart. */
function openShopWith(...codes: string[]) {
  const shop = openShop()
  const member = findMember(shop.shop, '13800138000')!
  // Empties the cart first, so that totals and badge depend only on the given codes.
  removeLines(shop.shop, member, () => true)
  for (const code of codes) addToCart(shop.shop, member, [{ code, qty: 1 }])
  return shop
}

it('asks a guest to log in, and shows the cart on return without a further tap', async () => {
  const shop = await openClient(CART, { guest: true })
  await expect.element(text('您还未登录，请先登录！')).toBeVisible()
  // A guest's cart is not even requested.
  expect(shop.calls('ORDERTK/cart/v1/findCartsV2')).toHaveLength(0)
  await button('去登录').click()
  await expect.poll(() => host.pages.length).toBe(2)
  logIn(shop)
  // Going back shows the tab again, and that alone has to load the cart.
  host.back()
  await expect.element(text('宁波保税仓')).toBeVisible()
  await expect.poll(badge).toBe('6')

  loginRequest.LogOut()
  // Read without polling: the badge must be gone as soon as `LogOut` returns.
  expect(badge()).toBeUndefined()
})

it('selects a line, changes its quantity, and clears the selection when the tab is left', async () => {
  openShopWith('S234000126156')
  await showClient(CART)
  await expect.element(button('结算')).toBeDisabled()
  await page.getByRole('checkbox', { name: /^选择/ }).click()
  await expect.element(button('结算')).toBeEnabled()
  await page.getByRole('button', { name: /^x1/ }).click()
  // The disabled button still explains itself.
  await button('减少数量').click({ force: true })
  await expect.element(text('小于最小购买数量')).toBeVisible()
  await button('增加数量').click()
  // The refused decrease leaves the quantity at 1, so the total is that of two pieces.
  await sees('商品总额：￥336')

  await host.switchTab('/pages/tabBar/classifyPages')
  await host.switchTab(CART)
  // The line is still in the cart; only its selection is gone, which brings the total to zero.
  await sees('商品总额：￥0')
  await expect.element(page.getByRole('checkbox', { name: /^选择/ })).not.toBeChecked()
})

it('removes the badge with the last line, and leads to the home tab', async () => {
  openShopWith('S234000126156')
  await showClient(CART)
  await expect.poll(badge).toBe('1')
  await button('删除').click()
  await button('确定').click()
  await expect.element(text('什么都没有哦！')).toBeVisible()
  // An empty cart has no badge at all, not a "0".
  await expect.poll(badge).toBeUndefined()

  await button('前往购物').click()
  await expect.poll(() => host.pages[0]!.route).toBe('pages/tabBar/homePages')
})

it('shows a failed load, and retries', async () => {
  const shop = openShopWith('S234000126156')
  // Every load fails until the reply is reset below, so the retry must come after that.
  shop.reply('ORDERTK/cart/v1/findCartsV2', noNetwork)
  await showClient(CART)
  await expect.element(text('您的网络异常，请查看网络状况！')).toBeVisible()
  shop.reply('ORDERTK/cart/v1/findCartsV2')
  await button('重新加载').click()
  await expect.element(text('宁波保税仓')).toBeVisible()
})

it('shows a recommended product that was added to an empty cart', async () => {
  // Without codes the cart is empty, which is when the recommended products take its place.
  openShopWith()
  await showClient(CART)
  await expect.element(text('什么都没有哦！')).toBeVisible()
  await button('加入购物车').first().click()
  // The checkout button appears without a reload by the shopper, so the page has noticed the new
  // line itself.
  await expect.element(button('结算')).toBeVisible()
  await expect.poll(badge).toBe('1')
})
