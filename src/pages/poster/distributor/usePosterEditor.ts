/*
 * Holds an editable copy of a linked poster: loading fills the form and wraps each product in a
 * keyed row, and edits touch only that copy. A product collected elsewhere arrives as an app event
 * and joins the same rows. Saving checks the copy, sends the bare products in row order and then
 * tells the caller.
 */
import { reactive, shallowRef } from 'vue'
import type { PosterGoods } from '@/common/goods/detailRecords'
import { requireLogin } from '@/common/member/loginRequest'
import { useLateSave } from '@/common/page/lateSave'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { request, toastFailure } from '@/common/server/request'
import { COLLECTED } from '@/common/share/posterPicker'
import { localStore } from '@/common/storage/localStore'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { onAppEvent } from '@/host'
import { detailsLink, findLinkedPoster, MAX_NAME_LENGTH, NAME_TOO_LONG, NO_GOODS, NO_NAME } from './posterRecord'

/** Entries have no id, and a poster can hold a product twice: `key` tells the rows apart. */
export interface GoodsRow {
  key: number
  goods: PosterGoods
}

/** Changes to a poster's name, link and products, which stay local until they are saved. */
export function usePosterEditor(id: string | undefined, onSaved: () => void) {
  const form = reactive({ name: '', link: '' })
  // Shallow, so only a new array is noticed: each change here replaces `rows.value` instead of
  // pushing into it.
  const rows = shallowRef<GoodsRow[]>([])
  const reportLateSave = useLateSave()
  let lastKey = 0
  // The counter is not reset by a reload, so a product listed twice gets, say, keys 1 and 2, and
  // neither is handed out again.
  const asRow = (goods: PosterGoods): GoodsRow => ({ key: ++lastKey, goods })

  const poster = useLoading(() => findLinkedPoster(id), {
    onLoaded({ id, poster_name, jump_link, poster_list }) {
      form.name = poster_name
      form.link = jump_link || detailsLink(id)
      rows.value = poster_list.map(asRow)
      if (!poster_list.length) showPrompt.LUMOshowToast(NO_GOODS)
    },
  })

  // Without it, saving would undo what the shopper added on the page of one of these products.
  onAppEvent(COLLECTED, (posterId: string, goods: PosterGoods) => {
    if (posterId === id) rows.value = [...rows.value, asRow(goods)]
  })

  // Compares row objects, not products, so removing one of two equal entries leaves the other.
  const remove = (row: GoodsRow) => void (rows.value = rows.value.filter((other) => other !== row))

  // Undefined means that the form may be sent.
  function findProblem() {
    if (!rows.value.length) return NO_GOODS
    // Outer spaces count towards the length, as the name is sent untrimmed.
    if (form.name.length > MAX_NAME_LENGTH) return NAME_TOO_LONG
    if (!form.name.trim()) return NO_NAME
  }

  const save = oneAttempt(async () => {
    const problem = findProblem()
    if (problem) return showPrompt.LUMOshowToast(problem)
    if (!requireLogin()) return
    try {
      await request.LumoRequest_LUMOGAPI_php_two('DEDEDI/api/sharePoster/editPoster', {
        id: id!,
        title: form.name,
        posterContent: JSON.stringify(rows.value.map(({ goods }) => goods)),
        mobile: localStore.getorvell_userInfo_mobileNumber(),
        jumpUrl: form.link.trim() || undefined,
      })
    } catch (error) {
      // Nothing is reset on a failure: the edits stay in the form for another try.
      return toastFailure(error)
    }
    reportLateSave()
    showPrompt.LUMOshowToast('提交成功')
    onSaved()
    return oneAttempt.done
  })

  return { poster, form, rows, remove, save }
}
