import { expect, it } from 'vitest'
import { closeNewcomerPrompt, openPhone, top } from './browser'

const CODE = 'S654000191586'

it('asks a browser below the baseline to update', async () => {
  const phone = await openPhone()
  await phone.addInitScript(() => Reflect.deleteProperty(window, 'CSSLayerBlockRule'))
  // The page stops its own loading, so no load event comes.
  await phone.reload({ waitUntil: 'commit' })
  await phone.getByText('版本过低，请升级').waitFor()
})

it('copies the product code by a long press, also without the clipboard API', async () => {
  const phone = await openPhone(`/pages/goodsDetails/goodsDetailsPages?code=${CODE}`)
  await closeNewcomerPrompt(phone)
  await phone.evaluate(() => {
    // As on plain http.
    Reflect.deleteProperty(Navigator.prototype, 'clipboard')
    document.addEventListener('copy', ({ target }) => {
      document.body.dataset.copied = (target as HTMLTextAreaElement).value
    })
  })

  await top(phone).getByRole('heading', { name: '商品信息' }).click({ delay: 1000 })

  await phone.getByText('复制成功').waitFor()
  expect(await phone.locator('body').getAttribute('data-copied')).toBe(CODE)
})
