/*
 * Drives the raffle's pages in a browser against a test gateway, from the overview through detail,
 * records and help. A test opens a page through `openClient`, or through `openShop` and
 * `showClient` when replies must be set before the page loads. It then acts on what is shown, and
 * compares the pop-ups, the top route and the requests that the gateway counted. The request
 * counts matter as much as the texts, since they show that double taps, returns and timers don't
 * send more than they should.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { after, changed, lostReply, openShop } from '@gateway/testing'
import { buttonWith, inSeconds, openClient, sees, showClient, shown, tapTwice, topPage, topRoute } from '@tests/client'
import { pause } from '@tests/pause'

/**
 * `page('Detail', 'activityCid=122')` gives
 * `…/zeroActivityDetailPage?activityId=10&activityCid=122`. The raffle is 10 unless a test
 * replaces it.
 */
const page = (name: string, query = '') =>
  `/pages/packageZeroActivity/pages/zeroActivity${name}Page?activityId=10&${query}`
/**
 * `as const` keeps the full path as a literal type, so `call('index')` isn't widened to `string`.
 */
const call = <Name extends string>(name: Name) => `RODUvo/yx/api/LotteryDraw/${name}` as const

it('announces a win once, and sends who taps an item to the mini program', async () => {
  const shop = await openClient(page(''))
  await sees('恭喜您中奖第11期0元抽奖商品')
  await buttonWith('关闭').click()
  await buttonWith('活动规则').click()
  await expect.element(shown.getByRole('heading', { name: '幸运号码' })).toBeVisible()
  host.pressBack()
  // One load at the opening and one after the return from the rules. It is polled because the
  // second request follows the return with a delay.
  await expect.poll(() => shop.calls(call('index'))).toHaveLength(2)

  await buttonWith(/开奖进度/).click()
  await buttonWith('知道了').click()
  expect(topPage().route).toMatch(/zeroActivityPage$/)
  // The overview has loaded twice by now, but once a win was shown, `announceWin` returns before
  // it asks again.
  expect(shop.calls(call('isLottery'))).toHaveLength(1)
})

it('counts down to the first upcoming item, and reloads only once when the server keeps sending it', async () => {
  const shop = openShop({ mobile: '13800138001' })
  let start_date: string
  shop.reply(
    call('index'),
    changed(({ data: { awardList } }) => {
      // `??=` fixes the opening at the first reply. A time computed anew for each reply would lie
      // ahead after every reload, start another countdown and spoil the count below. Without a
      // running list, the announced item becomes the current one, and no next one is left.
      start_date ??= inSeconds(4)
      awardList.beginList = null
      awardList.noticeList = [{ ...awardList.noticeList[0], start_date, drawing_time: start_date }]
    }),
  )
  await showClient(page(''))
  await sees('第14期宝贝即将开始抽奖')
  await sees('- 暂无下期 -')

  await sees('第14期宝贝正在火热抽奖中')
  // An unwanted third request can't be awaited, so the test gives it time to appear. The countdown
  // ends one second after the opening, and the reload then finds both dates in the past, which
  // leaves nothing to count down to.
  await pause(1500)
  expect(shop.calls(call('index'))).toHaveLength(2)
})

// The refused load of raffle 9 shows the "closed" pop-up, whose button leads home in place of a
// retry.
it('leads from a raffle that has ended to the home tab', async () => {
  await openClient('/pages/packageZeroActivity/pages/zeroActivityWinningRecordPage?activityId=9')
  await expect.element(shown.getByRole('dialog')).toHaveTextContent('活动已经结束了哦!')
  await buttonWith('确定').click()
  await expect.poll(topRoute).toBe('pages/tabBar/homePages')
})

it('reloads twice by itself during a draw, then once for each tap', async () => {
  const shop = await openClient(page('Detail', 'activityCid=122&memberId=M-1'))
  await expect.element(buttonWith('点击刷新')).toBeVisible()
  // The first load and two automatic reloads, 5000 ms apart. The third answer that still says
  // "drawing" brings the button.
  expect(shop.calls(call('detail'))).toHaveLength(3)

  shop.reply(
    call('detail'),
    changed(({ data }) => (data.awardDetail.awardStatus = 3)),
  )
  await tapTwice(buttonWith('点击刷新'))
  await sees('本期开奖号码为')
  // Three loads before the taps and one for both taps together, because `oneAttempt` drops a tap
  // while the former one is under way.
  expect(shop.calls(call('detail'))).toHaveLength(4)
})

it('claims a win once for two taps, and gets the same order again', async () => {
  const shop = openShop()
  // The delayed answer keeps the first claim under way while the second tap arrives.
  shop.reply(call('exchange'), after(50))
  await showClient(page('RaffleRecord', 'type=1'))
  await tapTwice(buttonWith('提交订单'))
  await sees('应付金额：')
  const { activityOrderId } = topPage().query
  expect(shop.calls(call('exchange'))).toHaveLength(1)

  host.pressBack()
  await buttonWith('提交订单').click()
  // The second claim must lead to the same order, whether its number comes from the record or from
  // another `exchange`.
  await expect.poll(() => topPage().query.activityOrderId).toBe(activityOrderId)
})

it('shows the tabs of the records in the middle of the title bar', async () => {
  await openClient(page('RaffleRecord'))
  await expect.element(shown.getByRole('tablist')).toBeVisible()
  const { left, right } = shown.getByRole('tablist').element().getBoundingClientRect()
  // Precision 0 accepts a difference below half a pixel: tabs from 100 to 290 have their middle at
  // 195, which fits a window 390 wide.
  expect((left + right) / 2).toBeCloseTo(innerWidth / 2, 0)
})

it('finds the end of a short list by itself, and keeps it after a return', async () => {
  const shop = await openClient(page('RaffleRecord', 'type=1'))
  await sees('没有更多数据了')
  await buttonWith('查看').click()
  await sees('本期开奖号码为')
  host.pressBack()

  // Page 1 holds too few cards to scroll, so the list asks for page 2 by itself and finds it
  // empty. The return loads both again.
  await expect.poll(() => shop.calls(call('joinList'))).toHaveLength(4)
  // Leaves time for a fifth request, which would mean that the reload doesn't stop at the empty
  // page.
  await pause(300)
  expect(shop.calls(call('joinList')).map((fields) => fields.page)).toEqual(['1', '2', '1', '2'])
})

it('takes the help button away when the raffle has ended', async () => {
  // `page` writes raffle 10 into each address, so the ended raffle 9 has to be put in afterwards.
  await openClient(page('Help', 'activityCid=123&memberId=M-2').replace('activityId=10', 'activityId=9'))
  await buttonWith('立即助力').click()
  await expect.element(shown.getByText('下次记得早点来哦~~')).toBeInTheDocument()
  await expect.element(shown.getByText('立即助力')).not.toBeInTheDocument()
})

it('helps a friend once, and says so at the second try', async () => {
  const shop = await openClient(page('Help', 'activityCid=123&memberId=M-2'))
  await tapTwice(buttonWith('立即助力'))
  await expect.element(shown.getByRole('dialog')).toHaveTextContent('助力成功')
  // For arrays, `toMatchObject` compares the length too, so a request from the second tap would
  // fail here.
  expect(shop.calls(call('help'))).toMatchObject([{ inviterMemberId: 'M-2', activityCid: '123' }])

  await buttonWith('关闭').click()
  await pause(1000)
  await buttonWith('立即助力').click()
  await expect.element(shown.getByRole('dialog')).toHaveTextContent('已经用完了哦')
})

it('answers the second try with "helped already" when the first one counted without an answer', async () => {
  const shop = await openClient(page('Help', 'activityCid=123&memberId=M-2'))
  shop.reply(call('help'), lostReply)
  await buttonWith('立即助力').click()
  await sees('您的网络异常，请查看网络状况！')

  // The `help` call gets the gateway's own answer again. It refuses because the lost help counted,
  // and the page then says "helped already" instead of "no helps left", as it remembers the
  // missing answer.
  shop.reply(call('help'))
  await pause(1000)
  await buttonWith('立即助力').click()
  await expect.element(shown.getByRole('dialog')).toHaveTextContent('您已经给好友助力过了哦')
})

// The second message contains both "ended" and "drawn". The pop-up for "drawn" must win, which
// depends on the order of the fragments in `REFUSALS`.
it.each([
  { path: 'LOGINCOM/wx/userIsSubscribe', message: '用户未关注', popup: '您暂无助力资格' },
  { path: call('help'), message: '活动已结束，商品已开奖', popup: '该期抽奖商品已经开奖了哦' },
  { path: call('help'), message: '活动未开始', popup: '活动暂未开始哦!' },
] as const)('answers a help that is refused with "$message"', async ({ path, message, popup }) => {
  openShop().reply(path, { returnCode: -2, message })
  await showClient(page('Help', 'activityCid=123&memberId=M-2'))
  await buttonWith('立即助力').click()
  await expect.element(shown.getByRole('dialog')).toHaveTextContent(popup)
})
