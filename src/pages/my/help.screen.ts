import { expect, it } from 'vitest'
import { openClient, sees, shown } from '@tests/client'

it('opens a help topic whose words can be read without its picture', async () => {
  await openClient('/pages/my/helpCenter', { guest: true })
  await shown.getByRole('button', { name: '退换货' }).click()

  const picture = shown.getByAltText(/不支持七天无理由退货/)
  await expect.element(picture).toBeInTheDocument()
  picture.element().dispatchEvent(new Event('error'))

  await expect.element(shown.getByRole('article')).toHaveTextContent('不支持七天无理由退货')
})

it.each(['17', 'constructor'])('says that the topic %s does not exist', async (id) => {
  await openClient(`/pages/my/helpCenterImage?id=${id}`)

  await sees('没有找到这条帮助')
})
