import { expect, it } from 'vitest'
import { changed, noNetwork, openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { useIdUpload } from './useIdUpload'

const { toast } = spyOnPage()

it('does not take the refused card on file for the new one, which the server never received', async () => {
  const shop = openShop()
  shop.reply(
    'MEMBERTK/identity/v1/findList',
    changed(({ result }) => (result[0].status = '3')),
  )
  shop.reply('MEMBERTK/identity/v1/addNew', noNetwork)
  const { form, photos, load, save } = useIdUpload(() => {})
  await load()
  Object.assign(form, { name: '林晓禾', number: '330203199203080029', isAgreed: true })
  for (const side of ['front', 'back'] as const) photos[side] = { imgUri: side, imgUrl: side }
  await save()
  expect(toast).toHaveBeenLastCalledWith('您的网络异常，请查看网络状况！')
})
