import { ref, shallowRef } from 'vue'
import type { PosterGoods } from '@/common/goods/detailRecords'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { ignoreFailure, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { textOf, type Sent } from '@/common/values/sentValues'
import { closeOnBack, host } from '@/host'

/** The event for a product that was added to a poster, with the poster's id and the product. */
export const COLLECTED = 'posterGoodsCollected'

interface Poster {
  id: string
  name: string
}

const nameOf = (name: Sent, number: Sent) => textOf(name) + (number ? `（${number}）` : '')

const withShortPrices = (goods: PosterGoods): PosterGoods => ({
  ...goods,
  commodity_price: goods.commodity_price.replace(/\.00$/, ''),
  commodity_old_price: goods.commodity_old_price.replace(/\.00$/, ''),
})

/** How many products the poster has. */
async function countGoods(id: string) {
  const { data } = await request.LumoRequest_LUMOGAPI_php_two('DEDEDI/api/sharePoster/getPosterDetail', { id })
  return listOf(data?.poster_list).length
}

/** Adds a product to the end of a poster and reports the outcome. */
export async function collectGoods(id: string, goods: Partial<PosterGoods>, successText = '采集成功') {
  const fields = { mobile: localStore.getorvell_userInfo_mobileNumber(), gather: JSON.stringify(goods), id }
  const before = (await countGoods(id).catch(ignoreFailure)) ?? Infinity
  const sent = request.LumoRequest_LUMOGAPI_php_two('DEDEDI/api/sharePoster/addPosterContent', fields)
  try {
    await ensureDone(sent, async () => (await countGoods(id)) > before)
    host.events.emit(COLLECTED, id, goods)
    showPrompt.LUMOshowToast(successText)
  } catch (error) {
    toastFailure(error)
  }
}

/**
 * A hidden shortcut for distributors to add a product to one of their posters: two taps on its title load the posters,
 * the third opens them. Other shoppers see no effect.
 */
export function usePosterPicker(describeGoods: () => PosterGoods | Promise<PosterGoods>) {
  const posters = shallowRef<Poster[]>([])
  const isOpen = ref(false)
  closeOnBack(isOpen)
  let taps = 0

  async function findPosters() {
    posters.value = []
    const mobile = localStore.getorvell_userInfo_mobileNumber()
    if (!mobile) return
    try {
      const { data } = await request.LumoRequest_LUMOGAPI_php_two('DEDEDI/api/sharePoster/getMyPosterList', { mobile })
      posters.value = listOf(data)
        .filter(({ is_edit }) => is_edit === 'Y')
        .map((poster) => ({ id: String(poster.poster_id), name: nameOf(poster.poster_name, poster.poster_number) }))
    } catch (error) {
      toastFailure(error)
    }
  }

  function tapTitle() {
    taps++
    if (taps % 2 === 0) void findPosters()
    else isOpen.value = posters.value.length > 0
  }

  async function choose(id: string) {
    isOpen.value = false
    try {
      await collectGoods(id, withShortPrices(await describeGoods()))
    } catch (error) {
      toastFailure(error)
    }
  }

  return { posters, isOpen, tapTitle, choose }
}

export type PosterPicker = ReturnType<typeof usePosterPicker>
