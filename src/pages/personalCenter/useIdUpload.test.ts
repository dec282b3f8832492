/*
 * Runs the upload form while its add call fails, to show that an older refused card in the list is
 * not taken as proof that the new one arrived.
 */
import { expect, it } from 'vitest'
import { changed, noNetwork, openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { useIdUpload } from './useIdUpload'

const { toast } = spyOnPage()

it.each([
  ['known from the start', false],
  ['known only when it is sent', true],
])('does not take the refused card on file, %s, for the new one, which never arrived', async (_, isLate) => {
  const shop = openShop()
  const LIST = 'MEMBERTK/identity/v1/findList'
  const refused = changed(({ result }) => (result[0].status = '3'))
  shop.reply(LIST, isLate ? noNetwork : refused)
  shop.reply('MEMBERTK/identity/v1/addNew', noNetwork)
  const { form, photos, load, save } = useIdUpload(() => {})
  await load()
  // In the late case `load` has failed and left `filed` unset, so `save` itself has to read the
  // list before it sends.
  shop.reply(LIST, refused)
  Object.assign(form, { name: '林晓禾', number: '330203199203080029', isAgreed: true })
  for (const side of ['front', 'back'] as const) photos[side] = { imgUri: side, imgUrl: side }
  await save()
  expect(toast).toHaveBeenLastCalledWith('您的网络异常，请查看网络状况！')
})
