/*
 * Loses the answer to a refused certification and checks that the form first enforces its pause,
 * then sends the name again.
 */
import { expect, it, vi } from 'vitest'
import { realNamesOf } from '@gateway/model/delivery/identity'
import { openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { useRealNameForm } from './useRealNameForm'

const ADD = 'MEMBERTK/realName/v1/addRealName'
const { toast } = spyOnPage()

it('sends a name again, after a pause, whose certification was refused in an answer that got lost', async () => {
  const shop = openShop()
  const { form, save } = useRealNameForm(undefined, () => {})
  Object.assign(form, { realName: '陈小岚', idCard: '44030519930720152X', isAgreed: true })
  shop.reply(ADD, async (_, usual) => {
    // The name is registered before the 504, so the list holds it with status "2".
    await usual()
    realNamesOf(shop.shop, 'M-1').at(-1)!.certification = '2'
    return new Response('', { status: 504 })
  })
  await save()
  await save()
  expect(toast).toHaveBeenLastCalledWith('操作过于频繁，请稍后！')
  // The pause ends at 5000 ms exactly, as `save` blocks only while `Date.now() < nextAt`.
  vi.setSystemTime(Date.now() + 5000)
  shop.reply(ADD, { returnCode: -2, message: '实名认证失败' })
  await save()
  expect(toast).toHaveBeenLastCalledWith('实名认证失败')
})
