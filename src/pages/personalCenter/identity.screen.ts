/*
 * Drives the member's identity pages in a browser against a test gateway: the list of certified
 * buyers, its limit of five, and the upload of an identity card. The tests type names and numbers
 * in untidy forms and compare what is sent and shown. They also let replies get lost, be refused
 * or come late, to see that the pages neither send twice nor lose what was entered.
 */
import { expect, it } from 'vitest'
import { host } from '@/host'
import { holdNext, lostReply } from '@gateway/testing'
import { button, offerPhoto, openClient, sees, shown } from '@tests/client'

const ADD = 'MEMBERTK/realName/v1/addRealName'
const ADD_CARD = 'MEMBERTK/identity/v1/addNew'
const NAMES = 'MEMBERTK/realName/v1/findRealNameList'

it('certifies a buyer, who becomes the default one', async () => {
  const shop = await openClient('/pages/personalCenter/realNameList')
  await button('添加实名信息').click()
  await shown.getByPlaceholder('请输入姓名').fill('陈小 岚')
  await shown.getByPlaceholder('请输入身份证号').fill('44030519930720152x')
  await button('保 存').click()
  // The first save stops at the missing consent. The count of one `ADD` request at the end
  // confirms that it sent nothing.
  await sees('请阅读隐私政策并勾选同意')
  await shown.getByRole('checkbox', { name: '我已阅读并同意' }).click()
  shop.reply(ADD, lostReply)
  await button('保 存').click()
  // The buyer is listed although the reply to the request was lost. The number keeps its first six
  // and last four characters, and the small x has become a capital.
  await sees('440305********152X')
  await expect.element(shown.getByRole('checkbox').nth(0)).not.toBeChecked()
  // Just one buyer can be the default: the new one has taken the mark from the first.
  await expect.element(shown.getByRole('checkbox').nth(1)).toBeChecked()
  expect(shop.calls(ADD)).toHaveLength(1)
})

it('shows uncertified names only when the list is full', async () => {
  const shop = await openClient('/pages/my/setPage')
  const name = (id: number) => ({ id, realName: `姓名${id}`, realIdcard: '', defaultStatus: 1, certification: '2' })
  // The ids start at 0, so "姓名1" is the second name and is part of both answers, with four names
  // as with five.
  const answer = (count: number) => ({
    returnCode: 0,
    object: { result: Array.from({ length: count }, (_, id) => name(id)) },
  })
  shop.reply(NAMES, answer(4))
  await host.push('/pages/personalCenter/realNameList')
  await expect.element(button('添加实名信息')).toBeVisible()
  await expect.element(shown.getByText('姓名1')).not.toBeInTheDocument()

  shop.reply(NAMES, answer(5))
  // Opens the list anew, so that it asks for the names again and gets five.
  await host.redirect('/pages/personalCenter/realNameList')
  await sees('姓名1')
  await button('添加实名信息').click()
  await sees('帐号实名认证人不能超过5个')
})

it('takes both photos of a card through the cropper, and lists the card', async () => {
  offerPhoto(1600, 1200)
  const shop = await openClient('/pages/personalCenter/idCertification', { mobile: '13800138001' })
  await button('+新增身份证').click()
  await shown.getByPlaceholder('请输入真实的姓名').fill('阿依古丽 • 买买提')
  await shown.getByPlaceholder('请输入真实的身份证信息').fill('440305 19930720 152x')
  await shown.getByRole('checkbox').click()
  // Each round saves first, to see the message for the side that is missing, and then uploads that
  // side. The front has to come first, as its message is shown while both are missing.
  for (const [side, missing] of [
    ['正面', '请上传身份证正面'],
    ['反面', '请上传身份证反面'],
  ]) {
    await button('提交保存').click()
    await sees(missing!)
    await button(`点击上传${side}照片`).click()
    await button('确定').click()
    await sees('操作成功！')
  }
  // After this refusal the form must keep its entries, because the next save sends them again
  // without any typing.
  shop.reply(ADD_CARD, { returnCode: -2, message: '身份证照片不清晰' })
  await button('提交保存').click()
  await sees('错误提示：身份证照片不清晰')

  // Holds back the next upload's reply, so that the page can be seen while the new photo is still
  // on its way.
  const slow = holdNext(shop, 'MEMBERTK/identity/v1/saveImage')
  await button('点击上传正面照片').click()
  await button('确定').click()
  // Saved now, the card would go out with the former photo.
  await expect.element(button('提交保存')).toBeDisabled()
  slow.release()
  shop.reply(ADD_CARD, lostReply)
  await button('提交保存').click()
  await sees('440305********152X')
  // The expected form after tidying: the spaces are gone, "•" has become "·", and x is a capital.
  const card = {
    name: '阿依古丽·买买提',
    number: '44030519930720152X',
    fontImg: 'upload/1.jpeg',
    backImg: 'upload/2.jpeg',
  }
  // The refused request had the first front photo, the next one has the third upload with the back
  // unchanged. The length is compared too, so the lost reply didn't cause a third request.
  expect(shop.calls(ADD_CARD)).toMatchObject([card, { ...card, fontImg: 'upload/3.jpeg' }])
  await expect
    .poll(() => (shown.getByRole('img', { name: '身份证正面' }).element() as HTMLImageElement).src)
    .toContain('upload/3')
})
