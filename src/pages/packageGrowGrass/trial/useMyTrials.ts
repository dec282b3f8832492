import { ref } from 'vue'
import { listOf } from '@/common/base/listOf'
import { schemeHandler } from '@/common/links/schemeHandler'
import { usePagedList } from '@/common/page/pagedList'
import { request } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { writeQuery } from '@/host'
import { openCommunityPage } from '../post/posts'
import { openReview } from '../post/reviews'
import { getMyTrialState, type Application, type ApplicationAction } from './trial'

/** A tab's name is its `applyStatus`. */
export const TABS = ['全部', '申请中', '申请成功', '申请失败', '已完成'].map((title, name) => ({ name, title }))

const reviewIdOf = ({ auditQueryResultInfo }: Application) => String(auditQueryResultInfo?.id ?? '')

export const actions: Record<ApplicationAction, (application: Application) => void> = {
  查看订单: ({ orderNo }) => schemeHandler.gotoPage(`/pages/order/detailOrder?${writeQuery({ isLogin: 1, orderNo })}`),
  查看测评: (application) => openReview(application.auditQueryResultInfo?.template ?? '', reviewIdOf(application)),
  提交测评: ({ id }) => openCommunityPage('testAssessEdit', { isLogin: '1', id }),
  重新编辑: (application) => {
    const query = { isLogin: '1', edit: 'true', id: application.id, assessId: reviewIdOf(application) }
    openCommunityPage('testAssessEdit', query)
  },
}

export function useMyTrials() {
  const tab = ref(0)

  async function loadPage(pageNum: number, pageSize: number) {
    const { cbls, totalsNum } = await request.LumoRequest(
      'GROWGRASS/recommend/trial/v1/findMyTrial',
      { applyStatus: tab.value, pageNum, pageSize, memberId: localStore.getMemberID() },
      { login: true, onlyCodeZero: true },
    )
    return { rows: getMyTrialState(listOf(cbls)), isLast: pageNum * pageSize >= Number(totalsNum) }
  }
  const applications = usePagedList({ loadPage, pageSize: 10 })

  function chooseTab(name: number) {
    tab.value = name
    return applications.loadFirst()
  }

  return { tab, applications, chooseTab }
}
