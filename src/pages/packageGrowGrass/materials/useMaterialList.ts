import { ref } from 'vue'
import { uncodeUtf16 } from '@/common/base/formatString'
import { listOf } from '@/common/base/listOf'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { Query } from '@/host'
import { openMaterialPage } from './materials'

export interface MaterialRow {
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
  let searched = tCode || sCode || ''
  const typed = ref(searched)
  const mayAdd = ref(false)

  async function loadPage(pageNum: number, pageSize: number) {
    const fields = { pageNum, pageSize, memberId: localStore.getMemberID(), ...filterOf(searched) }
    const { cbls, totalsNum, isEdit } = await request.LumoRequest('GROWGRASS/recommend/privatearea/v1/findList', fields)
    mayAdd.value = isEdit === 'Y'
    const rows = listOf(cbls).map((row): MaterialRow => ({
      id: String(row.id),
      title: uncodeUtf16(row.title),
      date: row.createdDate,
      mayEdit: row.isEdit === 'Y',
      sCode: row.sCode ?? '',
      tCode: row.tCode ?? '',
    }))
    return { rows, isLast: totalsNum > 0 && pageNum * pageSize >= totalsNum }
  }
  const list = usePagedList({ pageSize: 20, loadPage })

  /** A tap on a row blurs the field first: an unchanged search must not take the row from under the finger. */
  function search() {
    if (typed.value.trim() === searched) return
    searched = typed.value.trim()
    void list.loadFirst()
  }

  return {
    list,
    typed,
    mayAdd,
    search,
    open: ({ id, sCode, tCode }: MaterialRow) =>
      openMaterialPage('privateAreaMatterDetailsPicture', { id, sCode, tCode }),
    edit: ({ id, sCode }: MaterialRow) =>
      openMaterialPage('privateAreaMatterEdit', { isLogin: '1', edit: 'true', id, assessId: sCode }),
    add: () => openMaterialPage('privateAreaMatterEdit', { isLogin: '1', ...(sCode && { sCode }) }),
  }
}
