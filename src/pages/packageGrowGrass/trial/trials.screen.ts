/*
 * Drives the trial pages in a browser against a simulated shop: applying, reminders, login, a
 * closed activity and the reviews that follow a trial. The cases set the shop's answer for a path,
 * tap through the pages, and check the visible texts, the top page and the recorded requests.
 * `shop.reply` with a path alone brings back the usual answer.
 */
import { expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { TIME_TO_DECIDE } from '@gateway/model/community/trials'
import { held, logIn, lostReply, noNetwork, openShop } from '@gateway/testing'
import { buttonWith, openClient, sees, showClient, shown, tapTwice, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

const PAGES = '/pages/packageGrowGrass/pages/'
const CREATE = 'ORDERTK/trial/v1/createTrial'
const DETAIL = 'GROWGRASS/recommend/trial/v1/findTrialInfo'
const FOLLOWS = 'LOGINCOM/wx/userIsSubscribe'
const ADDRESSES = 'MEMBERTK/address/v1/findAddressList'
const SAVE_REVIEW = 'GROWGRASS/recommend/content/v1/saveOrUpdateAssess'
const POINTS = 'ORDERTK/order/v1/getSelfTakeInfo'

const topPage = () => host.pages.at(-1)?.route.split('/').at(-1)

/**
 * Polls, as the page changes some time after the tap.
 */
const arrivesAt = (page: string) => expect.poll(topPage).toBe(page)
/**
 * Without `exact`, this text would also match the longer placeholder of the contact field.
 */
const answerField = () => shown.getByPlaceholder('请输入', { exact: true })
const contactField = () => shown.getByPlaceholder('请输入您的手机号')

/**
 * Goes by way of the detail page, because that page hands the trial over to the form.
 */
async function openForm(itemId: number) {
  await showClient(`${PAGES}trialDetails?itemId=${itemId}`)
  await buttonWith('立即申请').click()
  await arrivesAt('trialApply')
}

async function fillInWithAddress() {
  await openForm(801)
  await answerField().fill('图文并茂')
  await buttonWith('选择提货地址').click()
  await shown.getByText('周予安').click()
  // Nobody typed this number: it comes with the chosen address.
  await expect.element(contactField()).toHaveValue('13900139000')
  await arrivesAt('trialApply')
}

it('applies once with an address, and the accepted application leads to its order', async () => {
  const shop = openShop()
  await fillInWithAddress()
  await tapTwice(buttonWith('提交申请'))
  await sees('提交成功！')
  // Submits past the button, so a disabled button alone wouldn't stop a second application.
  document.querySelector('form')!.requestSubmit()

  await arrivesAt('trialDetails')
  await expect.element(buttonWith('已申请')).toBeVisible()
  // `toMatchObject` compares the length of an array too, so this also proves that the double tap
  // and the extra submit sent nothing more.
  expect(shop.calls(CREATE)).toMatchObject([
    { itemId: '801', contactTel: '13900139000', questionContext: '图文并茂', memberDlvAddressId: expect.any(String) },
  ])
  expect(localStore.getStorageSync('trialObj')).toBe('')

  // A waiting application has no buttons, so the shop's clock must pass the decision before the
  // order can be opened.
  shop.moveTime(TIME_TO_DECIDE)
  await host.push(`${PAGES}myTrial`)
  await shown.getByRole('article').first().getByRole('button', { name: '查看订单' }).click()
  await sees('周予安')
})

it('checks the form in order and applies with a pick-up point, whose list is requested again after a failure', async () => {
  const shop = openShop()
  shop.reply(POINTS, noNetwork)
  await openForm(802)
  await sees('自提点获取失败')
  // The points answer again from here, so the list that opens below must come from a new request.
  shop.reply(POINTS)
  // Each refusal names the first thing still wrong, so the steps below mend the form in the order
  // of its checks.
  const refusedWith = (text: string) =>
    buttonWith('提交申请')
      .click()
      .then(() => sees(text))

  await refusedWith('请选择提货地址！')
  await buttonWith('选择提货地址').click()
  await buttonWith('上海浦东店').click()
  await arrivesAt('trialApply')
  await refusedWith('请填写申请提问！')
  // The emoji is wrong from here on, but it is named last, after the contact number has passed.
  await answerField().fill('拍视频😀')
  await refusedWith('请填写联系方式！')
  // Twelve digits, one too many.
  await contactField().fill('137001370001')
  await refusedWith('请输入正确的手机号')
  // The country code and the spaces are accepted, and the request carries the bare 13700137000.
  await contactField().fill('+86 137 0013 7000')
  await refusedWith('不支持表情！')
  await answerField().fill('拍视频')
  await buttonWith('提交申请').click()

  await sees('提交成功！')
  const store = '禾岚栖町上海浦东店'
  expect(shop.calls(CREATE)).toMatchObject([
    { selfTakeNo: 'ZT002', selfTakeStoreName: store, selfTakeAddress: store, selfTakeTel: '13700137000' },
  ])
})

it('keeps the form when the application was lost, and recognises one whose answer was lost', async () => {
  const shop = openShop()
  await fillInWithAddress()
  shop.reply(CREATE, noNetwork)
  await buttonWith('提交申请').click()
  await sees('您的网络异常，请查看网络状况！')
  await expect.element(answerField()).toHaveValue('图文并茂')

  // Now the application does arrive and just its answer is lost, so the form has to find out for
  // itself that it succeeded.
  shop.reply(CREATE, lostReply)
  await buttonWith('提交申请').click()
  await sees('提交成功！')
})

it('asks whether an unanswered application arrived before it sends another', async () => {
  const shop = openShop()
  await fillInWithAddress()
  shop.reply(CREATE, lostReply)
  // With this request failing as well, the form can't learn whether the application arrived, and
  // the first attempt ends with the network message.
  shop.reply(DETAIL, noNetwork)
  await buttonWith('提交申请').click()
  await sees('您的网络异常，请查看网络状况！')

  shop.reply(DETAIL)
  // This tap finds the earlier application instead of sending another, as the single recorded call
  // proves.
  await buttonWith('提交申请').click()
  await sees('您上次的提交已成功！')
  expect(shop.calls(CREATE)).toHaveLength(1)
})

it('shows on the page below that an application arrived after its form was left', async () => {
  const shop = openShop()
  await fillInWithAddress()
  const slow = held()
  shop.reply(CREATE, slow.reply)
  await buttonWith('提交申请').click()
  // Leaves while the answer is held back. The button below must still offer an application, and
  // change once the answer is released.
  await host.back()
  await expect.element(buttonWith('立即申请')).toBeVisible()
  slow.release()

  await expect.element(buttonWith('已申请')).toBeVisible()
})

// An edited address brings its new number into the contact field. A deleted one empties the
// choice, but the number already filled in stays.
it.each([
  { change: 'edited', book: [{ recvMobile: '13700137000' }], row: '周予安', contact: '13700137000' },
  { change: 'deleted', book: [], row: '选择提货地址', contact: '13900139000' },
])('follows the chosen address when it was $change in the address book', async ({ book, row, contact }) => {
  const shop = openShop()
  await fillInWithAddress()
  await buttonWith('周予安').click()
  await arrivesAt('addressList')
  // Builds on the usual reply, so that the chosen address keeps its other fields; an empty `book`
  // gives an empty address list.
  shop.reply(ADDRESSES, async (_, usual) => {
    const reply = await (await usual()).json()
    const chosen = reply.object.find(({ recvLinkman }: { recvLinkman: string }) => recvLinkman === '周予安')
    return { ...reply, object: book.map((changes) => ({ ...chosen, ...changes })) }
  })
  await host.back()

  await expect.element(buttonWith(row)).toBeVisible()
  await expect.element(contactField()).toHaveValue(contact)
})

it("takes a guest to the login page, and then goes by the member's own state", async () => {
  const shop = await openClient(`${PAGES}trialDetails?itemId=804`, { guest: true })
  await buttonWith('立即申请').click()
  await sees('请先登录')
  await arrivesAt('verificationCodePages')

  logIn(shop)
  // The detail page was opened as a guest, so it must fetch the state again for the member to show
  // 已申请.
  await host.back()
  await buttonWith('已申请').click()
  await sees('您已申请过了！')
})

it('opens no login page over the page that a guest went to while the toast was up', async () => {
  await openClient(`${PAGES}trialDetails?itemId=804`, { guest: true })
  await buttonWith('立即申请').click()
  await sees('请先登录')
  await host.push(`${PAGES}growGrassSearch`)

  // Gives a login page that is still due the time to open; an immediate check would pass too
  // early.
  await pause(2200)
  expect(topRoute()).toContain('growGrassSearch')
})

it('asks to follow only a member who does not, and checks a follower once', async () => {
  const shop = await openClient(`${PAGES}trialDetails?itemId=803`)
  // The three answers stand for a failed check, a member who doesn't follow, and one who does.
  shop.reply(FOLLOWS, { returnCode: -9 })
  await buttonWith('提醒我').click()
  await sees('查询状态失败,请稍后再试！')

  shop.reply(FOLLOWS, { returnCode: -88 })
  await buttonWith('提醒我').click()
  await sees('您未关注公众号,是否关注')
  await buttonWith('取消').click()

  shop.reply(FOLLOWS)
  await buttonWith('提醒我').click()
  await sees('提醒成功！')
  await buttonWith('提醒我').click()
  // The last two of four taps send a reminder, but the fourth no longer checks: three checks in
  // all.
  await expect.poll(() => shop.calls('GROWGRASS/recommend/trial/v1/crateTrainRemind')).toHaveLength(2)
  expect(shop.calls(FOLLOWS)).toHaveLength(3)
})

it('opens no form when the detail page was left during the follow check', async () => {
  const shop = await openClient(`${PAGES}trialIndex`)
  const slow = held()
  // Holds the answer to the check, so that the page can be left while it is pending.
  shop.reply(FOLLOWS, slow.reply)
  await buttonWith('烟酰胺焕亮精华液 30ml').click()
  await shown.getByRole('button', { name: '立即申请', exact: true }).click()
  await host.back()
  slow.release()

  await buttonWith('查看更多').click()
  await arrivesAt('trialList')
  // Nothing was handed over either, which would have happened had the late answer still opened the
  // form.
  expect(localStore.getStorageSync('trialObj')).toBe('')
})

it('announces a closed activity and leaves it', async () => {
  await openClient(`${PAGES}myTrial`)
  // Pushed on top of another page, so that there is one to return to.
  await host.push(`${PAGES}trialIndex?pageId=1`)
  await expect.element(shown.getByRole('dialog', { name: '通知' })).toHaveTextContent('试用活动已结束')
  await buttonWith('确定').click()
  await arrivesAt('myTrial')
})

it('reworks a refused review, recognises it when its answer was lost, and shows it once it is published', async () => {
  const shop = await openClient(`${PAGES}myTrial`)
  await shown.getByRole('tab', { name: '申请成功' }).click()
  await expect.poll(() => shown.getByRole('article').elements()).toHaveLength(4)
  await sees('请补充实际使用感受')
  await buttonWith('重新编辑').click()
  await shown.getByRole('textbox', { name: '标题' }).fill('补充了感受😀')
  const send = () => buttonWith('提交测评').last().click()

  shop.reply(SAVE_REVIEW, noNetwork)
  await send()
  await sees('您的网络异常，请查看网络状况！')
  // The shop saves the review first, and its answer is dropped afterwards; with `noNetwork` alone,
  // as above, nothing was saved.
  shop.reply(SAVE_REVIEW, (_, usual) => usual().then(noNetwork))
  await send()
  await sees('提交成功！')
  await arrivesAt('myTrial')
  // Once sent again, the review is waiting, and that state offers no rework.
  await expect.element(buttonWith('重新编辑')).not.toBeInTheDocument()

  // The review must be published before its 查看测评 button exists, so the clock moves past the
  // decision.
  shop.moveTime(TIME_TO_DECIDE)
  await shown.getByRole('tab', { name: '已完成' }).click()
  await buttonWith('查看测评').first().click()
  await sees('补充了感受😀')
})
