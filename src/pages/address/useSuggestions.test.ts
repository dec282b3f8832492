/*
 * Runs the address form and its suggestions together, with replies from a simulated shop. The
 * first test covers the order of replies and the reuse of earlier ones. The others take over a
 * suggestion and read the region code and the street from the form.
 */
import { expect, it, vi } from 'vitest'
import { findAddresses } from '@/common/delivery/deliveryAddress'
import { holdNext, noNetwork, openShop } from '@gateway/testing'
import { useAddressForm } from './useAddressForm'
import { useSuggestions } from './useSuggestions'

const SEARCH = 'ESHK/api/services/addrp/getAddressSearch'

/** Edits an address in 浙江省宁波市海曙区. */
async function openForm() {
  const shop = openShop()
  const address = useAddressForm((await findAddresses())[0], vi.fn())
  return { shop, ...address, ...useSuggestions(address) }
}

it('suggests for the latest text only, and requests each text once', async () => {
  const { shop, suggestions, suggest } = await openForm()
  // Holds back the reply for '路' until '人民路' has been answered, so the older reply arrives last
  // and must not replace the newer list.
  const slow = holdNext(shop, SEARCH)
  const late = suggest('路')
  await slow.arrived
  await suggest('人民路')
  slow.release()
  await late
  expect(suggestions.value.map(({ title }) => title)).toEqual(['浙江省宁波市海曙区人民路168号阳光花园'])

  await suggest('路')
  // The outdated reply for '路' was still stored, so typing it again adds no third request.
  expect(shop.calls(SEARCH)).toHaveLength(2)
  await suggest('')
  expect(suggestions.value).toEqual([])
})

it.each([
  ['浙江省 宁波市 海曙区 人民路168号 阳光花园', '330203', '人民路168号阳光花园'],
  ['浙江省 杭州市 余杭区 文一西路969号', '330110', '文一西路969号'],
  ['湖北省 仙桃市 沙嘴街道 仙桃大道1号', '429004', '沙嘴街道仙桃大道1号'],
  ['湖北省 仙桃市 仙桃大道1号', '429004', '仙桃大道1号'],
])('takes over region and street of %s', async (suggestion, areaCode, street) => {
  const { form, region, take } = await openForm()
  await take(suggestion)
  expect([region.areaCode.value, form.address]).toEqual([areaCode, street])
})

it('leaves the region open when that of a suggestion cannot be loaded', async () => {
  const { shop, form, region, take } = await openForm()
  shop.reply('SNSTC/sns/address/v1/findCityMap', noNetwork)
  await take('四川省 成都市 锦江区 春熙路1号')
  // Without a loaded region nothing confirms 锦江区 as a district, so it stays in the street.
  expect([region.areaCode.value, form.address]).toEqual(['', '锦江区春熙路1号'])
})
