/*
 * Drives the staff's code pages through their visible controls, against a shop whose calls can be
 * read and whose replies can be replaced. The tests make and redeem codes, lose answers, enter
 * codes of the wrong length and page through the records. They run as EMPLOYEE, except the one in
 * which an ordinary member is turned away.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { lostReply, noNetwork, openShop } from '@gateway/testing'
import { button, openClient, sees, showClient, shown, tapTwice, topPage, topRoute } from '@tests/client'

const PAGES = '/pages/packageMemberEvents/pages/'
const EXCHANGE = 'LUMOGAPI/api/MemberActivitie/exchange'
const RECORDS = 'LUMOGAPI/api/MemberActivitie/getActivitieRecordList'
const EMPLOYEE = { mobile: '13800138001' }

const dialogSays = (text: string) => expect.element(shown.getByRole('dialog')).toHaveTextContent(text)
/**
 * The first row is the header and is not counted; for the same reason nth(1) below is the first
 * record.
 */
const rowCount = () => shown.getByRole('row').elements().length - 1

async function redeem(code: string) {
  await shown.getByPlaceholder('请手动输入兑换码').fill(code)
  // The second tap must not start a second redemption; the first test counts the exchange calls to
  // check this.
  await tapTwice(button('确认核销'))
  await button('兑换').click()
}

it('makes a code and redeems it once', async () => {
  const shop = await openClient(PAGES + 'memberMakeCodePage', EMPLOYEE)
  // Typed with country code and spaces, yet the plain 11 digits must reach the service, as the
  // call below shows.
  await shown.getByPlaceholder('请输入手机号码').fill('+86 138 0013 8000')
  await tapTwice(button('生成兑换码'))
  // A moment after the start fewer than 30 full days are left, so 29 is accepted too.
  await expect.element(shown.getByRole('timer')).toHaveTextContent(/(30|29)日/)
  // toMatchObject also compares the length of arrays, so this proves that the double tap made one
  // call.
  expect(shop.calls('LUMOGAPI/api/MemberActivitie/openReceive')).toMatchObject([
    { phone: '13800138000', storesUserPhone: '13800138001' },
  ])
  const code = shown.getByText('点击复制').element().textContent.trim().slice(-8)

  await showClient(PAGES + 'memberAwardPage')
  await redeem(code)
  await dialogSays('兑换成功')
  await button('好的').click()
  await expect.element(shown.getByRole('row').nth(1)).toHaveTextContent(code)
  expect(shop.calls(EXCHANGE)).toHaveLength(1)

  // Leads from the records back to the redeeming page, where the same code must now be refused.
  host.back()
  await redeem(code)
  await dialogSays('该兑换码已兑换')
  await button('好的').click()
})

it('opens a code that was made although its answer got lost', async () => {
  const shop = await openClient(PAGES + 'memberMakeCodePage', EMPLOYEE)
  // The list has to be loaded first: until then hasNewCode answers false, and the lost reply would
  // count as a failure.
  await expect.poll(rowCount).toBe(30)
  shop.reply('LUMOGAPI/api/MemberActivitie/openReceive', lostReply)
  await shown.getByPlaceholder('请输入手机号码').fill('13800138000')
  await button('生成兑换码').click()
  await sees('兑换码有效期倒计时')
})

it('does not take an older code for a new one while the list is missing', async () => {
  const shop = openShop(EMPLOYEE)
  shop.reply(RECORDS, noNetwork)
  await showClient(PAGES + 'memberMakeCodePage')
  await sees('网络异常')
  // The records can be requested again, but the page's own list is still missing, so an older code
  // of this number must not pass for a new one.
  shop.reply(RECORDS)
  shop.reply('LUMOGAPI/api/MemberActivitie/openReceive', noNetwork)
  await shown.getByPlaceholder('请输入手机号码').fill('13905740002')
  await button('生成兑换码').click()
  await dialogSays('网络异常')
  await button('好的').click()
})

it('does not call a redemption without an answer a failure', async () => {
  const shop = await openClient(PAGES + 'memberAwardPage', EMPLOYEE)
  shop.reply(EXCHANGE, noNetwork)
  await redeem('ABCD2345')

  await dialogSays('请在兑换记录中确认')
  await button('好的').click()
  await sees('条数据')
})

// Seven and nine characters, one on each side of the required eight.
it.each(['ABCD234', 'ABCD23456'])('does not send the code %s', async (code) => {
  const shop = await openClient(PAGES + 'memberAwardPage', EMPLOYEE)
  await shown.getByPlaceholder('请手动输入兑换码').fill(code)
  await button('确认核销').click()
  await button('知道了').click()

  expect(shop.calls(EXCHANGE)).toEqual([])
})

it.each(['memberAwardPage', 'memberMakeCodePage'])('%s turns away an ordinary member', async (page) => {
  await openClient(PAGES + page)
  await dialogSays('仅限门店员工使用')
  await button('好的').click()

  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
})

it('keeps all loaded records, and no more, after a look at one code', async () => {
  await openClient(PAGES + 'memberMakeCodePage', EMPLOYEE)
  await expect.poll(rowCount).toBe(30)
  // Scrolling to the end loads the second page: 30 + 12 = 42 records.
  topPage().scroller!.scrollTo({ top: 99_999 })
  await expect.poll(rowCount).toBe(42)

  await shown.getByText('13905740041').click()
  await sees('已过期')
  host.back()

  // A fall back to 30 would mean that the second page was dropped; more than 42, that rows were
  // added twice.
  await expect.poll(rowCount).toBe(42)
})
