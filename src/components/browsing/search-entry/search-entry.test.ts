/*
 * Tests the stored search history, and the suggestions for a text that changes while requests are
 * open; responses are resolved by hand, so that they can arrive late or out of order.
 */
import { expect, it } from 'vitest'
import { nextTick, ref } from 'vue'
import { openShop } from '@gateway/testing'
import { useSearchHistory } from './searchHistory'
import { useSuggestions, type Suggestion } from './useSuggestions'

const KEY = 'lumo_search_record'

it('keeps the twenty newest words, and does not move a repeated one', () => {
  openShop()
  const { words, record, clear } = useSearchHistory(KEY)
  for (let word = 1; word <= 21; word++) record(String(word))
  record('5')
  // The 21st word pushes out "1". Recording "5" again changes nothing, so "21" stays first and "2"
  // last.
  expect([words.value.length, words.value[0], words.value.at(-1)]).toEqual([20, '21', '2'])
  expect(useSearchHistory(KEY).words.value).toEqual(words.value)
  clear()
  expect(useSearchHistory(KEY).words.value).toEqual([])
})

it('drops suggestions for an earlier text', async () => {
  // Holds one resolver per request in the order of typing; the initial empty text sends none, so
  // index 0 belongs to the first "面".
  const responses: ((found: Suggestion[]) => void)[] = []
  const typed = ref('')
  const suggestions = useSuggestions(typed, () => new Promise((resolve) => responses.push(resolve)), true)
  const names = () => suggestions.value.map(({ name }) => name)
  const type = async (text: string) => {
    typed.value = text
    await nextTick()
  }
  await type('面')
  responses[0]!([{ name: '面霜' }, { name: '面膜' }])
  await nextTick()
  expect(names()).toEqual(['面', '面霜', '面膜'])

  await type('面膜')
  // Before any response, "面霜" goes because it doesn't contain the new text.
  expect(names()).toEqual(['面膜'])
  responses[1]!([{ name: '补水面膜' }, { name: '面膜' }])
  await nextTick()
  expect(names()).toEqual(['面膜', '补水面膜'])

  await type('面')
  await type('茶')
  responses[3]!([{ name: '茶' }, { name: '红茶' }])
  // This answers the older request last; its result must not replace the one for "茶".
  responses[2]!([{ name: '面膜旅行装' }])
  await nextTick()
  await nextTick()
  expect(names()).toEqual(['茶', '红茶'])
})
