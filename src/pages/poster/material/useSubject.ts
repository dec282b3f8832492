/*
 * Loads one subject, tracks which pictures the member leaves out, and hands the rest to the result
 * page through local storage.
 */
import { reactive } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { useLoading } from '@/common/page/loading'
import { showPrompt } from '@/common/prompts/showPrompt'
import { localStore } from '@/common/storage/localStore'
import { findSubject } from './subjects'

/** A material subject and the member's choice among its pictures. At first all are chosen. */
export function useSubject(id: string) {
  const subject = useLoading(() => findSubject(id))
  const skipped = reactive(new Set<number>())

  const isChosen = (index: number) => !skipped.has(index)

  function toggle(index: number) {
    // `delete` returns true if the index was in the set, so a single call both tests and restores
    // it.
    if (!skipped.delete(index)) skipped.add(index)
  }

  function makePosters() {
    const chosen = subject.data.value?.pictures.filter((_, index) => isChosen(index))
    // `chosen` is undefined until the subject has loaded, which ends here too.
    if (!chosen?.length) return showPrompt.LUMOshowToast('请选择想要生成海报的图片')
    // Has to come before the page change: the result page reads the choice once, during its setup.
    localStore.setLumo_orvell_poster_info(chosen.map((picture) => ({ ...picture, head_location: true })))
    void schemeHandler.gotoPage('/pages/poster/pages/posterResult')
  }

  return { subject, isChosen, toggle, makePosters }
}
