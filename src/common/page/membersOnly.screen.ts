/*
 * Checks in the running client how pages that need a member react when the session ends, is absent
 * or passes to someone else. What was typed survives a new login of the same member, but neither
 * the form nor an order stays for a different one. A guest whose link lacks a parameter is told
 * so, since a login wouldn't supply it.
 */
import { expect, it } from 'vitest'
import { loadMember } from '@/common/member/loginRequest'
import { request } from '@/common/server/request'
import { storeTokens } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { findMember, openSession } from '@gateway/model/member/members'
import { ordersOf } from '@gateway/model/order/orders'
import { logIn, openShop } from '@gateway/testing'
import { button, openClient, sees, showClient, shown, topPage, topRoute } from '@tests/client'

const SAVE = 'MEMBERTK/member/v1/saveMemberData'

it('offers the login as soon as an action finds the session over, and keeps what was typed for this member', async () => {
  const shop = await openClient('/pages/address/addressEdit?tag=HL8K26')
  const mobile = shown.getByPlaceholder('您的手机号')
  await mobile.fill('13900001111')

  const refusal = { message: '请登录' }
  shop.reply(SAVE, { returnCode: -12, ...refusal })
  // The quiet login is refused too, so the session can't be renewed unnoticed and the login has to
  // be offered.
  shop.reply('SNSTC/sns/sso/v1/quietLogin', { returnCode: -2, ...refusal })
  await expect(request.LumoRequest(SAVE, {}, { login: true })).rejects.toThrow('请登录')
  await button('去登录').click()
  await expect.poll(topRoute).toBe('pages/login/verificationCodePages')

  // Logs in without the login form: stores the tokens of a newly opened session, then loads its
  // member.
  const enter = async (number: string) => {
    storeTokens(openSession(shop.shop, findMember(shop.shop, number)!))
    await loadMember()
  }
  await enter('13800138000')
  host.back()
  await expect.element(mobile).toHaveValue('13900001111')

  // The member's own tag equals the one in the address. It has to be stored before the next member
  // enters, as the last check is about removing exactly that tag.
  await expect.poll(localStore.getLumo_my_tag).toBe('HL8K26')
  await host.push('/pages/login/accountLoginpages')
  await enter('13800138001')
  host.back()
  await expect.element(mobile).toHaveValue('')
  // The former member's own tag would make them the sharer.
  expect(topPage().address).not.toContain('tag')
})

it.each([
  '/pages/packageActivity/pages/luckyList',
  '/pages/packageActivity/pages/luckyShare?pageId=3000',
  '/pages/discountCoupon/getCouponNewDouble11',
])('tells a guest what the link %s lacks, instead of asking for a login', async (address) => {
  await openClient(address, { guest: true })
  await sees('缺少必要参数')
})

it("shows another member the order list instead of the former member's order", async () => {
  const shop = openShop()
  const { orderNo, id } = ordersOf(shop.shop, { id: 'M-1' }).find(({ state }) => state === 'paid')!
  await showClient(`/pages/order/refundPages?orderNo=${orderNo}&orderId=${id}`)
  await sees('请选择售后商品')
  // Covers the refund page, so that the member changes while it is hidden and it finds out when it
  // is shown again.
  await host.push('/pages/order/purchaseNotes')
  logIn(shop, '13800138001')
  await host.back()
  await expect.poll(topRoute).toBe('pages/order/showOrder')
})
