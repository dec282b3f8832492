/*
 * Checks the address form's messages and the order of its save steps against a simulated shop. The
 * tests script the reply for a request path, call the composables without mounting a page, and
 * judge by the recorded calls, the form or the list that is read back. Several save twice with one
 * form, because what a failed attempt leaves behind decides what the next one sends.
 */
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { findAddresses } from '@/common/delivery/deliveryAddress'
import { localStore } from '@/common/storage/localStore'
import { changed, lostReply, noNetwork, openShop, Refusal } from '@gateway/testing'
import { addressProblem, useAddressForm } from './useAddressForm'
import { useConsigneeText } from './useConsigneeText'

const ADD = 'MEMBERTK/address/v1/add'
const LIST = 'MEMBERTK/address/v1/findAddressList'
const DEFAULT = 'MEMBERTK/address/v1/editDefault'

/**
 * Valid except for the district, which the form takes from its region. The empty ID card is
 * allowed.
 */
const typed = { recvLinkman: '周予安', idCard: '', recvMobile: '13900139000', address: '人民路168号' }

it.each([
  [{ recvLinkman: '周' }, '请输入至少两个字的收货人姓名'],
  [{ idCard: '3302031992030800' }, '请输入正确的身份证号码'],
  [{ idCard: '330203199203080020' }, '身份证号码异常'],
  [{ recvMobile: '' }, '手机号码不能为空'],
  [{ recvMobile: '1390013900' }, '手机号码必须为11位数字'],
  [{ recvMobile: '12900139000' }, '手机号码有误'],
  [{ areaCode: '' }, '请选择地区'],
  [{ address: '' }, '详细地址不能为空'],
  [{ address: '路'.repeat(101) }, '详细地址不能超过100个字'],
  [{ recvLinkman: '', recvMobile: '' }, '请输入至少两个字的收货人姓名'],
  [{}, ''],
])('validates %o with the message "%s"', (fields, problem) =>
  expect(addressProblem({ ...typed, areaCode: '330203', ...fields })).toBe(problem),
)

/** A new address, filled in. */
async function fillForm() {
  const onSaved = vi.fn()
  const address = useAddressForm(undefined, onSaved)
  await address.load()
  // Opening the picker gives a new address the shop's own region. Without it, `areaCode` stays
  // empty and the save stops at 请选择地区.
  await address.region.open()
  Object.assign(address.form, typed)
  return { ...address, onSaved }
}
const savedNames = async () => (await findAddresses()).map(({ recvLinkman }) => recvLinkman)

it('does not add the address again after setting it as default failed', async () => {
  const shop = openShop()
  const { form, save, onSaved } = await fillForm()
  form.isDefault = true
  // The add goes through and only the default step fails, so the form must remember the new
  // address.
  shop.reply(DEFAULT, noNetwork)
  await save()
  expect(onSaved).not.toHaveBeenCalled()

  shop.reply(DEFAULT)
  // As the form holds the id by now, the second save sends this street as an update: the list
  // grows from two entries to three, not four.
  form.address = '人民路170号'
  await save()
  expect(onSaved).toHaveBeenCalledOnce()
  expect(await savedNames()).toEqual(['林晓禾', '周予安', '周予安'])
  expect((await findAddresses()).at(-1)).toMatchObject({ address: '人民路170号', isDefault: 1 })
})

it('sets a new address as default even if the server does not say its id', async () => {
  const shop = openShop()
  const { form, save, onSaved } = await fillForm()
  form.isDefault = true
  // The address is stored as usual and only its id is taken out of the reply, so `save` has to
  // look it up in the list.
  shop.reply(ADD, async (_, usual) => ({ ...(await (await usual()).json()), object: null }))
  await save()
  expect(onSaved).toHaveBeenCalledOnce()
  expect((await findAddresses()).at(-1)).toMatchObject({ recvLinkman: '周予安', isDefault: 1 })
})

it('does not add the address again after a lost response', async () => {
  const shop = openShop()
  const { save, onSaved } = await fillForm()
  shop.reply(ADD, lostReply)
  // The lookup that could confirm the add fails too, so the first save ends with `sent` filled and
  // `held` empty. The second one finds the address by its sent fields and updates it.
  shop.reply(LIST, noNetwork)
  await save()
  expect(onSaved).not.toHaveBeenCalled()

  shop.reply(LIST)
  await save()
  expect(onSaved).toHaveBeenCalledOnce()
  // Not only the saved addresses: the stand-in drops a repeated call.
  expect(shop.calls(ADD)).toHaveLength(1)
  expect(await savedNames()).toHaveLength(3)
})

it('sends nothing more once its page is closed', async () => {
  const shop = openShop()
  const page = effectScope()
  // `fillForm` calls `useAddressForm` before its first await, so the form is created inside this
  // scope.
  const { form, save, onSaved } = await page.run(fillForm)!
  form.isDefault = true
  shop.reply('MEMBERTK/address/v1/add', (_, usual) => {
    page.stop()
    return usual()
  })
  await save()
  expect(shop.calls(DEFAULT)).toEqual([])
  expect(onSaved).not.toHaveBeenCalled()
})

it('keeps the id and the default flag of an edited address', async () => {
  const shop = openShop()
  const [stored] = await findAddresses()
  const { form, save } = useAddressForm(stored, () => {})
  form.recvLinkman = '林小禾'
  await save()
  expect(shop.calls('MEMBERTK/address/v1/update')).toMatchObject([
    { recvAddressId: stored!.recvAddressId, isDefault: '1', areaCode: '330203', recvLinkman: '林小禾' },
  ])
  expect(shop.calls(DEFAULT)).toEqual([])
  expect(localStore.getStorageSync('recvAddressId')).toBe(stored!.recvAddressId)
})

it('does not save a stored address without a district code', async () => {
  const shop = openShop()
  shop.reply(
    LIST,
    changed(([address]) => (address.countyCode = null)),
  )
  // The city has districts, so its own code can't replace the missing one: `areaCode` is empty and
  // validation ends the save.
  const { save } = useAddressForm((await findAddresses())[0], () => {})
  await save()
  expect(shop.calls('MEMBERTK/address/v1/update')).toEqual([])
})

it('registers the consignee as the buyer first if there is no buyer', async () => {
  const shop = openShop({ mobile: '13800138001' })
  const { form, buyer, typeBuyer, save, onSaved } = await fillForm()
  form.idCard = '44030519930720152x'
  // The watchers that copy the consignee run after the current synchronous code, so the test has
  // to wait.
  await vi.waitFor(() => expect(buyer).toEqual({ realName: '周予安', realIdCard: '44030519930720152x' }))
  // A typed name ends the mirroring: 周安 below must not replace 陈小岚.
  typeBuyer('realName', '陈小岚')
  form.recvLinkman = '周安'
  shop.reply('MEMBERTK/realName/v1/addRealName', () => {
    throw new Refusal('姓名与身份证不符')
  })
  await save()
  expect(shop.calls(ADD)).toEqual([])

  // The next attempt looks for a buyer first, finds none after the refusal, and registers again.
  shop.reply('MEMBERTK/realName/v1/addRealName')
  await save()
  expect(shop.calls('MEMBERTK/realName/v1/addRealName').at(-1)).toMatchObject({
    name: '陈小岚',
    number: '44030519930720152X',
  })
  expect(onSaved).toHaveBeenCalledOnce()
})

it('keeps nothing of the former consignee when a pasted text lacks the phone number', async () => {
  openShop()
  const { form, region } = useAddressForm(undefined, vi.fn())
  Object.assign(form, { recvLinkman: '林晓禾', recvMobile: '13800138000', idCard: '33020319920308002X' })
  const { text, recognise } = useConsigneeText({ form, region })
  text.value = '陈岚 上海市浦东新区世纪大道1200号'
  await recognise()
  expect(form).toMatchObject({ recvLinkman: '陈岚', recvMobile: '', idCard: '', address: '世纪大道1200号' })
})

it.each([
  ['买买提•吐尔逊', '买买提·吐尔逊'],
  ['MARY JANE SMITH', 'MARY JANE SMITH'],
])('fills in the recognised name %s as %s', async (per, name) => {
  const shop = openShop()
  // 仙桃市 has no districts, so 沙嘴街道 is not taken as a region and goes in front of the street.
  const express_extract = { prov: '湖北省', city: '仙桃市', district: '沙嘴街道', addr_info: '仙桃大道1号', per }
  shop.reply('ESHK/api/services/addrp/getExtractExpress', { code: 200, data: { status: 'OK', express_extract } })
  const { form, region } = useAddressForm(undefined, vi.fn())
  const { text, recognise } = useConsigneeText({ form, region })
  // The reply is fixed, but with an empty text `recognise` would read the clipboard instead.
  text.value = per
  await recognise()
  expect(form).toMatchObject({ recvLinkman: name, address: '沙嘴街道仙桃大道1号' })
})
