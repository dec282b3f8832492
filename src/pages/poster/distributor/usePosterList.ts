import { ref } from 'vue'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import type { PosterListRow } from './calls'

const PAGE_SIZE = 20

async function loadPage(page: number) {
  const fields = { mobile: localStore.getorvell_userInfo_mobileNumber(), page, rows: PAGE_SIZE }
  const { data } = await request.LumoRequest_LUMOGAPI_php_two('DEDEDI/api/sharePoster/getPosterList', fields)
  return { rows: listOf(data?.data), total: data?.totalCount }
}

/** The member's posters. The service has no search: it filters the rows that are loaded, later pages included. */
export function usePosterList() {
  const list = usePagedList({ pageSize: PAGE_SIZE, loadPage, idOf: (poster) => poster.poster_id })
  const typed = ref('')
  const searched = ref('')

  const search = () => void (searched.value = typed.value.trim())
  const matching = (rows: PosterListRow[]) =>
    rows.filter(({ poster_name }) => (poster_name ?? '').includes(searched.value))

  /** Ends the search, which could hide a poster that was just created or renamed. */
  function reload() {
    typed.value = searched.value = ''
    return list.reloadAsLong()
  }

  return { list, typed, search, matching, reload }
}
