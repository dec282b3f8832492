/*
 * Follows cash-back through its pages: the center with its tabs, the withdrawal page and the page
 * for the payee's name. The tests check that rows, sums and typed text survive a return or a thin
 * response, and that money is requested at most once. Calls recorded by the shop serve as proof of
 * what was sent, and also as a signal that a reload has begun.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { changed, noNetwork, openShop } from '@gateway/testing'
import { button, openClient, sees, showClient, shown, topPage } from '@tests/client'

const CENTER = '/pages/my/distributionCenter'
const WITHDRAWAL = '/pages/my/distributionWithdrawal'
const LIST = 'RODUvo/yx/index.php/Api/Qm/getList'
const SUMMARY = 'RODUvo/yx/index.php/Api/Qm/withdraw'
const WITHDRAW = 'RODUvo/yx/index.php/Api/Qm/doWithdraw'
const ADD_GUIDE = '长按图片识别二维码'

const rows = () => shown.getByRole('article')
const amount = () => shown.getByRole('textbox', { name: '提现金额' })

/**
 * Calls the page's exposed method directly, because no control triggers it. The withdrawal page
 * must be on top at that moment.
 */
const submit = () => (topPage().exposed.doWithdraw as () => Promise<void>)()

it('pages to the end, keeps all rows after a return, and starts over on another tab', async () => {
  await openClient(CENTER)
  // The first page has 10 rows, and scrolling to the last one brings the remaining 2. After the
  // return all 12 must be back, which a plain reload of the first page would not give.
  await expect.poll(() => rows().elements()).toHaveLength(10)
  rows().last().element().scrollIntoView()
  await expect.element(shown.getByText('没有更多数据了')).toBeInTheDocument()

  await host.push('/pages/my/distributionRules')
  await host.back()
  await expect.poll(() => rows().elements()).toHaveLength(12)

  await shown.getByRole('tab', { name: '已提现返利' }).click()
  await expect.poll(() => rows().elements()).toHaveLength(3)
  await expect.element(rows().first()).toHaveTextContent('申请中￥10.00')
})

it('keeps the sums when a later response lacks the account', async () => {
  const shop = openShop()
  // Both replies get the sums because the pages use both: the sum to withdraw comes with the list,
  // the total revenue with the summary.
  const withSums = changed(({ userInfo }) =>
    Object.assign(userInfo, { availableAmount: '71.12', totalRevenue: '187.53' }),
  )
  shop.reply(LIST, withSums)
  shop.reply(SUMMARY, withSums)
  await showClient(CENTER)
  await button('去提现').click()
  await expect.element(amount()).toHaveValue('71.12')
  // From here on neither reply has a `userInfo`, so anything still shown must have been kept by
  // the client.
  shop.reply(LIST, { returnCode: 0, object: {} })
  shop.reply(SUMMARY, { returnCode: 0, object: {} })

  await host.push('/pages/my/distributionRules')
  await host.back()
  // The calls come from the center, the withdrawal page and its reload after the return. Without
  // this wait, the button could be clicked before the thin reply was even requested.
  await expect.poll(() => shop.calls(LIST)).toHaveLength(3)
  await button('全部').click()
  await expect.element(amount()).toHaveValue('71.12')

  await host.back()
  await sees('您还没有提现记录!')
  await sees('187.53')
})

it('refuses a withdrawal to a member outside the scheme', async () => {
  // This member's type is not 全民分销, so the button shows a toast instead of opening the page.
  await openClient(CENTER, { mobile: '13800138001' })
  await expect.element(button('未认证')).toBeVisible()
  await button('去提现').click()
  await sees('您还没有返现资格哦')
})

it('keeps what was typed across the name page and the tutorial', async () => {
  const shop = await openClient(WITHDRAWAL)
  await amount().fill('8.5')
  await button('微信打款认证').click()
  await shown.getByPlaceholder('请输入身份姓名').fill('林小岚')
  await button('微信打款实名认证教程').click()
  await expect.poll(() => host.pages.length).toBe(3)
  await host.back()
  // The list calls are made by the withdrawal page, by the name page, and by the name page again
  // after the tutorial. The last one brings a payee record that must not overwrite the typed name.
  await expect.poll(() => shop.calls(LIST)).toHaveLength(3)
  await button('更 改').click()
  await sees('更改成功')

  await host.back()
  await sees('林小岚')
  // The amount was typed, so the record loaded on the return does not replace it either.
  await expect.element(amount()).toHaveValue('8.5')
})

it('prefills a sum that is longer than what can be typed', async () => {
  // The sum arrives as a number and is turned into text by `readPayee`. The name "0" stands for no
  // name.
  openShop().reply(LIST, { returnCode: 0, object: { userInfo: { realName: '0', availableAmount: 1234.56 } } })
  await showClient(WITHDRAWAL)
  await expect.element(amount()).toHaveValue('1234.56')
})

it.each([
  { check: 'finds a guide', reply: undefined, text: '请在微信小程序上面提现' },
  { check: 'finds none', reply: { code: 200, data: { HAS_QY_GUIDE: false, qy_guide_num: 0 } }, text: ADD_GUIDE },
  { check: 'gets no answer', reply: noNetwork, text: '您的网络异常，请查看网络状况！' },
  { check: 'is refused', reply: { code: 500, message: '服务繁忙' }, text: '服务繁忙' },
])('answers a confirmation with "$text" when the guide check $check', async ({ reply, text }) => {
  const shop = await openClient(WITHDRAWAL)
  shop.reply('ESHK/api/services/check/hasQyGuide', reply)

  await button('确 定').click()

  await sees(text)
  // The code for adding a guide may appear only when the check found none. A failed check must not
  // be taken for that answer.
  expect(!!shown.getByText(ADD_GUIDE).query()).toBe(text === ADD_GUIDE)
  expect(shop.calls(WITHDRAW)).toEqual([])
})

// `Number` turns an empty text into 0 and "abc" into NaN; neither is at least 2, so both end like
// 1.99.
it.each(['1.99', '', 'abc'])('does not submit the amount "%s"', async (typed) => {
  const shop = await openClient(WITHDRAWAL)
  await amount().fill(typed)
  await submit()
  await sees('提现金额不足2元')
  expect(shop.calls(WITHDRAW)).toEqual([])
})

it('submits the minimum once, then returns to the withdrawn list', async () => {
  const shop = await openClient(CENTER)
  await button('去提现').click()
  await amount().fill('2')
  // The first two calls overlap and the third comes after the success, so both the lock during an
  // attempt and the daily limit after it are tested.
  await Promise.all([submit(), submit()])
  await submit()
  expect(shop.calls(WITHDRAW)).toMatchObject([{ amount: '2' }])

  // This button belongs to the result dialog; the one on the page is written "确 定", with a space.
  // It marks the withdrawal as made, which is why the center opens on the withdrawn list.
  await button('确定').click()
  await expect.element(rows().first()).toHaveTextContent('申请中￥2.00')
})

it('sends no second withdrawal before the server said what became of the first', async () => {
  const shop = await openClient(WITHDRAWAL)
  await amount().fill('5')
  shop.reply(WITHDRAW, noNetwork)
  // The summary fails too, so the limits cannot be refreshed and the second `submit` must stop at
  // the daily limit.
  shop.reply(SUMMARY, noNetwork)
  await submit()
  await submit()
  expect(shop.calls(WITHDRAW)).toHaveLength(1)
})
