import { expect, it, vi } from 'vitest'
import { posterById } from '@gateway/model/posters'
import { lostReply, openShop } from '@gateway/testing'
import { showPrompt } from '@/common/prompts/showPrompt'
import { collectGoods, usePosterPicker } from './posterPicker'

it('offers the editable posters at the third tap, and adds the product without ".00"', async () => {
  const { shop } = openShop()
  const goods = { ...posterById(shop, '56').goods[0]!, commodity_price: '168.00', commodity_old_price: '199.50' }
  const { posters, isOpen, tapTitle, choose } = usePosterPicker(() => goods)

  tapTitle()
  tapTitle()
  await vi.waitFor(() => expect(posters.value).toContainEqual({ id: '52', name: '下周上新（P052）' }))
  expect(posters.value.map(({ id }) => id)).not.toContain('2')
  expect(isOpen.value).toBe(false)
  tapTitle()
  expect(isOpen.value).toBe(true)

  await choose('52')
  expect(posterById(shop, '52').goods).toEqual([{ ...goods, commodity_price: '168' }])
})

it('reports a product as added when only the reply was lost', async () => {
  const { shop, reply } = openShop()
  const toast = vi.spyOn(showPrompt, 'LUMOshowToast')
  reply('DEDEDI/api/sharePoster/addPosterContent', lostReply)
  await collectGoods('52', posterById(shop, '56').goods[0]!)
  expect(toast.mock.calls).toEqual([['采集成功']])
})
