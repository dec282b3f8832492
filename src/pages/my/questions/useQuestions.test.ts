import { expect, it } from 'vitest'
import { openShop } from '@gateway/testing'
import { useQuestions } from './useQuestions'

it('keeps the questions when a pull-down finds none', async () => {
  const shop = openShop()
  const { rows, loadOnce, reloadAsLong } = useQuestions('qc-3')
  await loadOnce()
  const before = rows.value
  shop.reply('MARKETINGTK/content/v1/question/list', { returnCode: 0, object: { totalCount: 0, result: null } })

  await reloadAsLong()

  expect(before).not.toEqual([])
  expect(rows.value).toEqual(before)
})
