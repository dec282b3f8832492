/*
 * Opens real routes against a fake shop to see which button a failed page offers: the login when
 * the server asks for it, or else the way back.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { logIn, openShop } from '@gateway/testing'
import { openClient, sees, showClient, shown, topRoute } from '@tests/client'

it('leads a guest to the login page, and loads again after the login', async () => {
  const shop = openShop({ guest: true })
  shop.reply('PRODUCT/supplier/v1/findAptitude', { returnCode: -2, message: '请登录' })
  await showClient('/pages/goodsDetails/goodsImage?code=S654000191586')
  await shown.getByRole('button', { name: '去登录' }).click()
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')

  // The reply has to change before host.back(), because the return makes the page load again. A
  // null imageList counts as empty, not as a failure.
  shop.reply('PRODUCT/supplier/v1/findAptitude', { returnCode: 0, object: { imageList: null } })
  logIn(shop)
  await host.back()
  await sees('暂无资质信息')
})

it('offers the way back where loading again cannot help', async () => {
  await openClient('/pages/my/setPage')
  await host.push('/pages/order/logisticsInformationPages')
  await shown.getByRole('button', { name: '返回上一页' }).click()
  await expect.poll(topRoute).toBe('pages/my/setPage')
})
