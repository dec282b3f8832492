/*
 * Plays the opening of a premium membership and the member centre through their buttons, against a
 * simulated shop. Two kinds of failure are told apart: with `noNetwork` the request has no effect,
 * while with `lostReply` it takes effect and only the answer is missing. The checks therefore look
 * at the stored member and the recorded calls as well as at the texts.
 */
import { describe, expect, it } from 'vitest'
import { localStore } from '@/common/storage/localStore'
import { host } from '@/host'
import { held, lostReply, noNetwork, openShop } from '@gateway/testing'
import { button, openClient, sees, showClient, shown, tapTwice } from '@tests/client'
import { storedMember, storeMembership } from './membership'

const OPENING = '/pages/packageMember/pages/memberOpenPage'
const CENTRE = '/pages/packageMember/pages/memberIndexPage'
const UP_VIP = 'MEMBERTK/vip/v1/upVip'
/**
 * Opens the client as a premium member; without it the member is an ordinary one.
 */
const PREMIUM = { mobile: '13800138001' }

/**
 * The host keeps routes without the leading slash that the addresses here have.
 */
const routes = () => host.pages.map(({ route }) => `/${route}`)

describe('opening', () => {
  it('sends one request for two taps, stores the membership and opens the centre', async () => {
    const shop = await openClient(`${OPENING}?memberGuider=LD6T01`)
    await tapTwice(button('立即开通尊享会员'))

    await sees('开通尊享会员成功!')
    await sees('已为您节省')
    expect(shop.calls(UP_VIP)).toMatchObject([{ tag: 'LD6T01' }])
    // The centre lies once on top of the opening page, even after two taps.
    expect(routes()).toEqual([OPENING, CENTRE])
  })

  it('is replaced by the centre for a premium member, without a request', async () => {
    const shop = await openClient(OPENING, PREMIUM)
    await button('立即开通尊享会员').click()

    // Here the centre takes the place of the opening page, so going back doesn't lead to an offer
    // already taken.
    await expect.poll(routes).toEqual([CENTRE])
    expect(shop.calls(UP_VIP)).toEqual([])
  })

  it('claims no success when the request got lost, and can be tried again', async () => {
    const shop = await openClient(OPENING)
    shop.reply(UP_VIP, noNetwork)
    await button('立即开通尊享会员').click()

    await sees('网络异常')
    // After the failure the client asks the server for the member, as the request might have
    // worked all the same.
    expect(shop.calls('MEMBERTK/member/v1/findMemberDetailV3')).not.toEqual([])
    expect(storedMember().vipObject).toBeNull()
    await expect.element(button('立即开通尊享会员')).toBeEnabled()
  })

  it('is stored also for a member whose id the service sends as a number', () => {
    openShop()
    // The cast gets a number past the declared type, as the service may send one.
    localStore.setLumo_orvell_userInfo({ ...storedMember(), id: 12 as never })
    // `storeMembership` compares ids strictly, so a number on one side and text on the other would
    // silently store nothing.
    storeMembership(localStore.getMemberID(), { inserter: '会员' })
    expect(storedMember().vipObject).toEqual({ inserter: '会员' })
  })
})

describe('the centre', () => {
  it('turns away an ordinary member without a request', async () => {
    const shop = await openClient(CENTRE)
    await button('确定').click()

    await expect.poll(routes).not.toContain(CENTRE)
    expect(shop.calls('RODUvo/yx/Api/Qm/index')).toEqual([])
  })

  it('adds the two pending amounts', async () => {
    const shop = openShop(PREMIUM)
    // One amount is a number and the other a text: 12.3 and '0.2' must add up to 12.50, where
    // joining them would give '12.30.2'.
    const userInfo = { rebatedAmount: 12.3, rebateAmount: '0.2', usedAmount: 5, availableAmount: 0, totalRevenue: 17.5 }
    shop.reply('RODUvo/yx/Api/Qm/index', { returnCode: 0, object: { isShow: 'Y', userInfo } })
    await showClient(CENTRE)

    await sees('12.50')
  })

  it('does not offer the task again when it started but the answer got lost', async () => {
    const shop = await openClient(CENTRE, PREMIUM)
    shop.reply('MEMBERTK/vip/v1/openTask', lostReply)
    await button('开启任务').click()
    await button('立即开启').click()

    await sees('任务开启成功！')
    // The button has to go although no answer confirmed the start.
    await expect.element(button('开启任务')).not.toBeInTheDocument()
  })

  it('starts the task, and pays a reached step once', async () => {
    const shop = await openClient(CENTRE, PREMIUM)
    await button('开启任务').click()
    await button('立即开启').click()
    await sees('任务开启成功！')
    expect(storedMember().vipObject).toMatchObject({ isInviteForderTask: 'Y' })

    // Shows the centre afresh, now with the task running, so that its steps can be claimed.
    await showClient(CENTRE)
    await tapTwice(button('可领取'))
    await button('确定').click()

    await expect.element(button('已领取')).toBeDisabled()
    // Counts both taps and the confirmation after them: the money may be sent once.
    expect(shop.calls('MEMBERTK/vip/v1/transfers')).toHaveLength(1)
  })

  it('reports a red packet as paid when only the answer got lost', async () => {
    const shop = await openClient(CENTRE, PREMIUM)
    await button('开启任务').click()
    await button('立即开启').click()
    await sees('任务开启成功！')
    await showClient(CENTRE)
    shop.reply('MEMBERTK/vip/v1/transfers', lostReply)
    // The transfer has been made, so an error message here would be wrong.
    await button('可领取').click()
    await expect.element(shown.getByRole('dialog')).toHaveTextContent('领取成功')
  })

  it('leaves out a task that has ended', async () => {
    const shop = openShop(PREMIUM)
    // The flag still says 'Y', so only the end time can tell that the task is over.
    storeMembership(localStore.getMemberID(), {
      isInviteForderTask: 'Y',
      inviteForderTaskEndtime: '2020-01-01 00:00:00',
    })
    await showClient(CENTRE)

    // Waits for another part of the page first; checked at once, the missing request would prove
    // nothing.
    await sees('每月领券')
    expect(shop.calls('MEMBERTK/vip/v1/task')).toEqual([])
  })

  it('shows no claim button until the check has answered, and claims once', async () => {
    const shop = openShop(PREMIUM)
    const check = held()
    shop.reply('MARKNEW/mark/coupons/checkBatchCode', check.reply)
    await showClient(CENTRE)
    await sees('会员特价券')
    // While the check is open the page can't know which label is right, so neither may show.
    expect(shown.getByRole('button', { name: /立即领取|已领取/ }).elements()).toEqual([])

    check.release()
    await tapTwice(button('立即领取').last())

    await expect.element(button('已领取')).toBeDisabled()
    expect(shop.calls('MARKNEW/mark/coupons/receive')).toHaveLength(1)
  })

  it('offers the coupons when the check fails', async () => {
    openShop(PREMIUM).reply('MARKNEW/mark/coupons/checkBatchCode', noNetwork)
    await showClient(CENTRE)

    // Without an answer each of the four coupons counts as not yet claimed.
    await expect.poll(() => button('立即领取').elements().length).toBe(4)
  })
})
