/*
 * Fills in the identity form in a browser and checks that it emits nothing for a wrong number and
 * the cleaned values for a right one.
 */
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-vue'
import { page } from 'vitest/browser'
import '@/look/tokens.css'
import '@/look/base.css'
import CompletionAddressIdentityCard from './completionAddressIdentityCard.vue'

it('emits the cleaned name and ID number once they are valid', async () => {
  const { emitted, rerender } = render(CompletionAddressIdentityCard, { props: { name: '林晓' } })
  const save = page.getByRole('button', { name: '完善身份信息' })
  const name = page.getByPlaceholder('填写身份证姓名')
  const number = page.getByPlaceholder('填写身份证号码')
  await name.fill('林 晓-禾')
  await expect.element(name).toHaveValue('林晓禾')

  await number.fill('110105194912310021')
  await save.click()
  await expect.element(page.getByText('身份证号码异常')).toBeVisible()
  expect(emitted().onClickUpdateAddress).toBeUndefined()

  // Only the check character differs from the refused number: 11010519491231002 calls for X, not
  // 1. The small x is emitted as a capital.
  await number.fill('11010519491231002x')
  await save.click()
  expect(emitted().onClickUpdateAddress).toEqual([[{ name: '林晓禾', idCard: '11010519491231002X' }]])

  // A new name from the parent replaces what was typed.
  await rerender({ name: '王芳' })
  await expect.element(name).toHaveValue('王芳')
})
