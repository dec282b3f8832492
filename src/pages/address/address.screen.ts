/*
 * Drives the address pages in a browser as a shopper would, and checks what is on screen, what was
 * sent to the server, what the opener's channel received and how many pages are open. Each test
 * opens its own client; the returned `shop` sets replies, lists calls and holds them back. A held
 * call needs a fixed order: `holdNext` before the tap that sends it, `arrived` where the test
 * depends on its having been sent, then `release` to let the reply through.
 */
import { expect, it, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { EventChannel, host } from '@/host'
import { holdNext, lostReply } from '@gateway/testing'
import { button, openClient, sees, shown, tapQuickly } from '@tests/client'
import { pause } from '@tests/pause'

/**
 * Anchored at the start only, because the chosen region follows the label within the same row. The
 * locator looks the element up on each use, so the tests can share it.
 */
const regionRow = shown.getByRole('button', { name: /^收货地址/ })
const LIST = 'MEMBERTK/address/v1/findAddressList'

it('returns the first tapped address and ignores a second tap', async () => {
  // Gives the list a page to return to: a choice takes the stack from two pages to one.
  await openClient('/pages/my/setPage')
  const channel = new EventChannel()
  const onChoice = vi.fn()
  channel.on('acceptDataFromOpenedPage', onChoice)
  await host.push('/pages/address/addressList?source=1', { channel })
  // The taps hit different addresses, so a second choice would show as another call or as the
  // wrong name.
  await tapQuickly(shown.getByText('周予安'), shown.getByText('林晓禾'))

  await expect.poll(() => host.pages.length).toBe(1)
  expect(onChoice).toHaveBeenCalledExactlyOnceWith({ address: expect.objectContaining({ recvLinkman: '周予安' }) })
})

it('adds an address from a pasted text, keeps it after a refusal, and lists it', async () => {
  const shop = await openClient('/pages/address/addressList')
  await button('+新增收货地址').click()
  await shown.getByPlaceholder('自动拆分姓名、电话和地址').fill('陈岚 13800138000 上海市浦东新区世纪大道1200号')
  // Without the hold the reply could arrive before the disabled button is seen.
  const slow = holdNext(shop, 'ESHK/api/services/addrp/getExtractExpress')
  await button('识别').click()
  await expect.element(button('保存地址')).toBeDisabled()
  slow.release()
  await expect.element(regionRow).toHaveTextContent('上海市、上海市、浦东新区')

  // The refusal must leave the form as it was. The later `reply` without a body ends it, so the
  // same form can then be saved.
  shop.reply('MEMBERTK/address/v1/add', { returnCode: -2, message: '地址太远' })
  await button('保存地址').click()
  await sees('地址太远')
  await expect.element(shown.getByLabelText('详细地址')).toHaveValue('世纪大道1200号')

  shop.reply('MEMBERTK/address/v1/add')
  await button('保存地址').click()
  await sees('上海市上海市浦东新区世纪大道1200号')
})

it('gives up a slow recognition whose text was cleared, and takes the next one', async () => {
  const shop = await openClient('/pages/address/addressEdit')
  const text = shown.getByPlaceholder('自动拆分姓名、电话和地址')
  const street = shown.getByLabelText('详细地址')
  await text.fill('陈岚 13800138000 上海市浦东新区世纪大道1200号')
  // Holds one call only: the second recognition below is answered while this one still waits.
  const slow = holdNext(shop, 'ESHK/api/services/addrp/getExtractExpress')
  await button('识别').click()
  // Clearing any earlier could come before the request, and then no late reply would be tested.
  await slow.arrived
  await button('清空').click()
  await expect.element(button('保存地址')).toBeEnabled()
  await text.fill('周予安 13900139000 上海市浦东新区张杨路500号')
  await button('识别').click()
  await expect.element(street).toHaveValue('张杨路500号')
  // The older reply comes last, after the newer one has filled the form; neither the saved address
  // nor the field may change to 世纪大道1200号.
  slow.release()
  await button('保存地址').click()
  await sees('操作成功！')
  // Matching against an array of one also proves that the address was added just once.
  expect(shop.calls('MEMBERTK/address/v1/add')).toMatchObject([{ recvLinkman: '周予安', address: '张杨路500号' }])
  await expect.element(street).toHaveValue('张杨路500号')
})

it('keeps the consignee when a recognised text names nobody', async () => {
  await openClient('/pages/address/addressList')
  await button('编辑').first().click()
  // The text holds neither a name nor a number, so those two fields must keep the values of the
  // opened address.
  await shown.getByPlaceholder('自动拆分姓名、电话和地址').fill('天一家园')
  await button('识别').click()
  await expect.element(shown.getByLabelText('详细地址')).toHaveValue('中山东路137号天一家园')
  await expect.element(shown.getByLabelText('收货人')).toHaveValue('林晓禾')
  await expect.element(shown.getByLabelText('手机号码')).toHaveValue('13800138000')
})

it('says that the region of a recognised text was not found, also after 清空', async () => {
  const shop = await openClient('/pages/address/addressEdit')
  await shown.getByPlaceholder('自动拆分姓名、电话和地址').fill('周予安 13900139000 北京市朝阳区建国路5号')
  // Stops the recognition halfway: the text has been read, but its region is still being looked
  // up.
  const slow = holdNext(shop, 'SNSTC/sns/address/v1/findCityMap')
  await button('识别').click()
  await slow.arrived
  await button('清空').click()
  // Set before the release, because the county lookup follows the city lookup and has to meet the
  // refusal.
  shop.reply('SNSTC/sns/address/v1/findCountyMap', { returnCode: -2, message: '系统繁忙' })
  slow.release()
  await sees('系统繁忙')
})

it('turns the region picker back when the address of a pasted text lies in the same district', async () => {
  // Texts of the selected options from left to right: province, city, district.
  const columns = () =>
    [...document.querySelectorAll('.van-picker-column__item--selected')].map(({ textContent }) => textContent)
  const shop = await openClient('/pages/address/addressList')
  await button('编辑').first().click()
  await shown.getByPlaceholder('自动拆分姓名、电话和地址').fill('林晓禾 13800138000 浙江省宁波市海曙区中山西路1号')
  // Held until the picker is open and has been turned to another province.
  const recognition = holdNext(shop, 'ESHK/api/services/addrp/getExtractExpress')
  await button('识别').click()
  await regionRow.click()
  await expect.poll(columns).toEqual(['浙江省', '宁波市', '海曙区'])

  // Two replies are now pending. The recognition is released first and must turn the columns back;
  // the cities of 江苏省 come after it and must not turn them away again.
  const cities = holdNext(shop, 'SNSTC/sns/address/v1/findCityMap')
  await shown.getByText('江苏省').click()
  await cities.arrived
  recognition.release()
  await expect.poll(columns).toEqual(['浙江省', '宁波市', '海曙区'])
  cities.release()
  await button('确定').click()
  await button('保存地址').click()
  await sees('操作成功！')
  expect(shop.calls('MEMBERTK/address/v1/update')).toMatchObject([{ areaCode: '330203', address: '中山西路1号' }])
})

it('opens the region picker by keyboard, and fills in a suggested street on tap', async () => {
  await openClient('/pages/address/addressEdit')
  await expect.element(regionRow).toBeVisible()
  regionRow.element().focus()
  await userEvent.keyboard('{Enter}')
  await button('确定').click()
  await userEvent.type(shown.getByLabelText('详细地址'), '人民')
  // The suggestion names the whole address, but the field takes only what follows the region.
  await button('浙江省宁波市海曙区人民路168号阳光花园').click()
  await expect.element(shown.getByLabelText('详细地址')).toHaveValue('人民路168号阳光花园')
})

// Both ways of closing the picker have to keep the choice.
it.each(['确定', '关闭'])('takes the province that a column is still spinning to at a tap on %s', async (way) => {
  await openClient('/pages/address/addressEdit')
  await regionRow.click()
  const option = shown.getByText('北京市')
  await expect.element(option).toBeVisible()
  const target = option.element()
  // Dispatched by hand, since a click cannot leave the column spinning. The finger moves from 300
  // to 256, thus 44 px upwards.
  const touch = (type: string, clientY: number) => {
    const touches = [new Touch({ identifier: 1, target, clientY })]
    target.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
  }
  touch('touchstart', 300)
  touch('touchmove', 256)
  touch('touchend', 256)
  // Follows the end of the touch without a pause, so that the column has not settled yet.
  await button(way).click()
  await expect.element(regionRow).not.toHaveTextContent('浙江省')
})

it('shows an edited address that was saved after the shopper had gone back', async () => {
  const shop = await openClient('/pages/address/addressList')
  const update = holdNext(shop, 'MEMBERTK/address/v1/update')
  await button('编辑').first().click()
  await shown.getByLabelText('详细地址').fill('人民路9号')
  await button('保存地址').click()
  await update.arrived
  await host.back()
  // The list below has read the former address.
  await expect.poll(() => shop.calls(LIST)).toHaveLength(2)
  // The poll counts requests, not replies: this leaves time for the former address to be drawn
  // before the update goes through.
  await pause(100)
  update.release()
  await sees('浙江省宁波市海曙区人民路9号')
})

it('deletes after a confirmation, also without an answer, and shows the empty state after the last one', async () => {
  const shop = await openClient('/pages/address/addressList')
  shop.reply('MEMBERTK/address/v1/delete', lostReply)
  for (const name of ['林晓禾', '周予安']) {
    // The top row goes each time, so the names above have to stand in the order of the list.
    await button('删除').first().click()
    await button('确定').click()
    await expect.element(shown.getByText(name)).not.toBeInTheDocument()
  }
  await sees('填写详细地址宝贝免费送到家~~')
})

it('offers a retry when the list fails to load', async () => {
  // Starts on another page, so that the refusal is in place before the list first loads.
  const shop = await openClient('/pages/my/setPage')
  shop.reply(LIST, { returnCode: -2, message: '系统繁忙' })
  await host.push('/pages/address/addressList')
  await expect.element(shown.getByRole('status').getByText('系统繁忙')).toBeVisible()
  shop.reply(LIST)
  await button('重新加载').click()
  await sees('林晓禾')
})

it('marks the selected store and returns a newly chosen one, also to a shopper who goes back at once', async () => {
  await openClient('/pages/my/setPage')
  const channel = new EventChannel()
  const onChoice = vi.fn()
  channel.on('acceptDataFromOpenedPage', onChoice)
  // The place gives the number: 海曙店 is Z0 and 浦东店 is Z1, which `id=Z1` below marks as chosen.
  const list = ['海曙店', '浦东店'].map((selfTakeStoreName, place) => ({ selfTakeNo: `Z${place}`, selfTakeStoreName }))
  // Handed over before the push, so that the data is there when the page opens.
  channel.hand('acceptDataFromOpenerPage', { list, codes: 'S1' })
  await host.push('/pages/address/ztAddressList?id=Z1', { channel })
  await expect.element(button('浦东店')).toHaveClass('chosen')
  await button('海曙店').click()
  // Not awaited: going back may overlap with the page's own closing after the choice, yet one page
  // must remain and the choice must arrive.
  host.back()
  await expect.poll(() => host.pages.length).toBe(1)
  expect(onChoice).toHaveBeenCalledWith({ address: list[0] })
})
