/*
 * Tests the hidden poster picker from the taps to the stored product, and what `collectGoods`
 * reports when the answer to an addition fails.
 */
import { expect, it, vi } from 'vitest'
import { posterById } from '@gateway/model/community/posters'
import { lostReply, noNetwork, openShop } from '@gateway/testing'
import { spyOnPage } from '@tests/spyOnPage'
import { collectGoods, usePosterPicker } from './posterPicker'

const { toast } = spyOnPage()

it('offers the editable posters at the third tap, and adds the product without ".00"', async () => {
  const { shop } = openShop()
  // Only a final ".00" is cut: "168.00" becomes "168", but "199.50" stays.
  const goods = { ...posterById(shop, '56').goods[0]!, commodity_price: '168.00', commodity_old_price: '199.50' }
  const { posters, isOpen, tapTitle, choose } = usePosterPicker(() => goods)

  tapTitle()
  tapTitle()
  // The second tap only starts loading. A third tap before the list arrives would open nothing.
  await vi.waitFor(() => expect(posters.value).toContainEqual({ id: '52', name: '下周上新（P052）' }))
  expect(posters.value.map(({ id }) => id)).not.toContain('2')
  expect(isOpen.value).toBe(false)
  tapTitle()
  expect(isOpen.value).toBe(true)

  await choose('52')
  expect(posterById(shop, '52').goods).toEqual([{ ...goods, commodity_price: '168' }])
})

// The poster's product count decides, not its last product: a lost reply still raised the count,
// an unsent request did not.
it.each([
  ['the reply was lost', lostReply, '采集成功'],
  ['the product never arrived, although the poster ends with it already', noNetwork, '您的网络异常，请查看网络状况！'],
])('says whether a product was added when %s', async (_, answer, said) => {
  const { shop, reply } = openShop()
  reply('DEDEDI/api/sharePoster/addPosterContent', answer)
  await collectGoods('56', posterById(shop, '56').goods.at(-1)!)
  expect(toast.mock.calls).toEqual([[said]])
})
