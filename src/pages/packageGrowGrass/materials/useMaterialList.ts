/*
 * Searches materials by product code, pages through the results and opens the pages to view, edit
 * or add one. The code being typed and the code last searched are kept apart, and loading reads
 * the latter, so half-typed text never mixes into further pages. Rows carry their own edit right,
 * while the right to add belongs to the whole list.
 */
import { ref } from 'vue'
import { onLateSave } from '@/common/page/lateSave'
import { usePagedList } from '@/common/page/pagedList'
import { uncodeUtf16 } from '@/common/values/formatString'
import { listOf } from '@/common/values/listOf'
import type { Query } from '@/host'
import { openGrassPage } from '../openPage'
import { findMaterials } from './materials'

interface MaterialRow {
  id: string
  title: string
  date: string
  mayEdit: boolean
  sCode: string
  tCode: string
}

/** Product codes begin with "N" or "T"; anything else is taken for the code of one variant. */
const filterOf = (code: string) => (/^[NT]/.test(code) ? { tCode: code } : { sCode: code || undefined })

export function useMaterialList({ sCode, tCode }: Query) {
  // `tCode` wins if the query has both codes.
  let searched = tCode || sCode || ''
  const typed = ref(searched)
  const mayAdd = ref(false)

  async function loadPage(pageNum: number, pageSize: number) {
    const { cbls, totalsNum, isEdit } = await findMaterials(filterOf(searched), pageNum, pageSize)
    // Later pages leave the right to add as the first page set it.
    if (pageNum === 1) mayAdd.value = isEdit === 'Y'
    const rows = listOf(cbls).map((row): MaterialRow => ({
      id: String(row.id),
      title: uncodeUtf16(row.title),
      date: row.createdDate,
      mayEdit: row.isEdit === 'Y',
      sCode: row.sCode ?? '',
      tCode: row.tCode ?? '',
    }))
    return { rows, total: totalsNum }
  }
  const list = usePagedList({ pageSize: 20, loadPage })
  onLateSave(list.reloadAsLong)

  /** A tap on a row blurs the field first: an unchanged search must not take the row from under the finger. */
  function search() {
    if (typed.value.trim() === searched) return
    // This has to come before `loadFirst`, since `loadPage` filters by `searched`.
    searched = typed.value.trim()
    void list.loadFirst()
  }

  return {
    list,
    typed,
    mayAdd,
    search,
    open: ({ id, sCode, tCode }: MaterialRow) => openGrassPage('privateAreaMatterDetailsPicture', { id, sCode, tCode }),
    edit: ({ id, sCode }: MaterialRow) =>
      openGrassPage('privateAreaMatterEdit', { isLogin: '1', edit: 'true', id, assessId: sCode }),
    // The code comes from the page's query, not from the current search.
    add: () => openGrassPage('privateAreaMatterEdit', { isLogin: '1', ...(sCode && { sCode }) }),
  }
}
