/*
 * Lists the member's trial applications by tab and maps the action labels to the pages they open.
 * The paged list reads the tab at the moment it loads a page, so a change of tab has to be
 * followed by a load of the first page. A late save reloads the list.
 */
import { ref } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { onLateSave } from '@/common/page/lateSave'
import { usePagedList } from '@/common/page/pagedList'
import { writeQuery } from '@/host'
import { openCommunityPage } from '../post/posts'
import { openReview } from '../post/reviews'
import { findApplications, PAGE_SIZE } from './applications'
import type { Application, ApplicationAction } from './trial'

/** A tab's name is its `applyStatus`. */
export const TABS = ['全部', '申请中', '申请成功', '申请失败', '已完成'].map((title, name) => ({ name, title }))

/**
 * An application without a review gives an empty string instead of the text "undefined".
 */
const reviewIdOf = ({ auditQueryResultInfo }: Application) => String(auditQueryResultInfo?.id ?? '')

export const actions: Record<ApplicationAction, (application: Application) => void> = {
  查看订单: ({ orderNo }) => schemeHandler.gotoPage(`/pages/order/detailOrder?${writeQuery({ isLogin: 1, orderNo })}`),
  查看测评: (application) => openReview(application.auditQueryResultInfo?.template ?? '', reviewIdOf(application)),
  提交测评: ({ id }) => openCommunityPage('testAssessEdit', { isLogin: '1', id }),
  // Unlike 提交测评, this names the existing review in `assessId` and sets `edit`.
  重新编辑: (application) => {
    const query = { isLogin: '1', edit: 'true', id: application.id, assessId: reviewIdOf(application) }
    openCommunityPage('testAssessEdit', query)
  },
}

export function useMyTrials() {
  const tab = ref(0)
  const applications = usePagedList({ pageSize: PAGE_SIZE, loadPage: (page) => findApplications(tab.value, page) })

  function chooseTab(name: number) {
    // Set before loading, because `loadPage` takes the status from `tab`.
    tab.value = name
    return applications.loadFirst()
  }

  onLateSave(applications.reloadAsLong)

  return { tab, applications, chooseTab }
}
