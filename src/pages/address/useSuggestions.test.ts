import { expect, it } from 'vitest'
import { ref } from 'vue'
import { holdNext, openShop } from '@gateway/testing'
import { streetOf, useSuggestions } from './useSuggestions'

const SEARCH = 'ESHK/api/services/addrp/getAddressSearch'
const region = ref([
  { name: '浙江省', code: '330000' },
  { name: '宁波市', code: '330200' },
  { name: '海曙区', code: '330203' },
])

it('suggests for the latest text only, and requests each text once', async () => {
  const shop = openShop()
  const { suggestions, suggest } = useSuggestions(region)
  const slow = holdNext(shop, SEARCH)
  const late = suggest('路')
  await slow.arrived
  await suggest('人民路')
  slow.release()
  await late
  expect(suggestions.value.map(({ title }) => title)).toEqual(['浙江省宁波市海曙区人民路168号阳光花园'])

  await suggest('路')
  expect(shop.calls(SEARCH)).toHaveLength(2)
  await suggest('')
  expect(suggestions.value).toEqual([])
})

it('extracts the street from a standard address', () => {
  expect(streetOf('浙江省 宁波市 海曙区 人民路168号 阳光花园')).toBe('人民路168号阳光花园')
})
