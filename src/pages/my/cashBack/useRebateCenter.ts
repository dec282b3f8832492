/*
 * Runs the cash-back center: the member's sums, three lists behind tabs, and the way to the
 * withdrawal page. `load` runs for every showing of the page and decides whether the current list
 * is refreshed or replaced by the withdrawals. The name and verification come only as a by-product
 * of loading the list, so the stored member fills in until then.
 */
import { Decimal } from 'decimal.js'
import { computed, ref, shallowRef } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest, requireLogin } from '@/common/member/loginRequest'
import { useLoading } from '@/common/page/loading'
import { currentMemberId } from '@/common/page/loadState'
import { usePagedList } from '@/common/page/pagedList'
import { showPrompt } from '@/common/prompts/showPrompt'
import { toastFailure } from '@/common/server/request'
import { getGlobalAPP } from '@/common/storage/globalData'
import { localStore } from '@/common/storage/localStore'
import { listOf } from '@/common/values/listOf'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { settings } from '@settings'
import type { RebateListType, RebateRow, WithdrawalRow } from './calls'
import { findRebateList, findRebateSummary, readPayee } from './rebateAccount'

export const listTitles: Record<RebateListType, string> = {
  rebate: '待确认返利',
  available: '可提现返利',
  audits: '已提现返利',
}

async function findFigures() {
  const { userInfo } = await findRebateSummary()
  // Undefined tells `findOrKeepFigures` that there is nothing new to show.
  if (!userInfo) return
  // The two parts of the pending sum are added as decimals, since floating point would turn 0.1 +
  // 0.2 into 0.30000000000000004. A missing part counts as 0, so "1.1" and null give "1.10".
  return {
    total: userInfo.totalRevenue,
    rebate: Decimal.sum(userInfo.rebatedAmount || 0, userInfo.rebateAmount || 0).toFixed(2),
    available: userInfo.availableAmount,
    audits: userInfo.usedAmount,
  }
}

function storedMember() {
  const { id = '', nickName = '', imageUrl = '' } = localStore.getLumo_orvell_userInfo() || {}
  // The default in the line above does not cover null, hence the `?.`. Null or fewer than five
  // characters give the default picture.
  return { id, nickName, avatar: imageUrl?.length >= 5 ? imageUrl : settings.memberImage }
}

/** Only members of the distribution scheme reach the withdrawal page. */
const useWithdrawalEntry = () =>
  oneAttempt(async ({ whileOpen }) => {
    if (!requireLogin()) return
    const mobile = localStore.getorvell_userInfo_mobileNumber()
    // A failure is toasted here and leaves no reply, so the member is not also told that they are
    // outside the scheme.
    const reply = await whileOpen(loginRequest.tagSystemStorager(mobile).catch(toastFailure))
    if (!reply) return
    if (reply.object?.typeStr === '全民分销') schemeHandler.gotoPage('/pages/my/distributionWithdrawal')
    else showPrompt.LUMOshowToast('您还没有返现资格哦')
  })

export function useRebateCenter() {
  const type = ref<RebateListType>('rebate')
  const emptyText = ref('您还没有提现记录!')
  const member = shallowRef(storedMember())
  const payee = shallowRef<ReturnType<typeof readPayee>>()
  // A response without figures leaves those that are shown.
  const findOrKeepFigures = async (): ReturnType<typeof findFigures> => (await findFigures()) ?? figures.data.value
  const figures = useLoading(findOrKeepFigures, { keepsContent: true })

  const list = usePagedList({
    async loadPage(page) {
      // Noted before the call, so that a response arriving after a change of member does not put
      // the earlier member's name on the page.
      const memberId = currentMemberId()
      const { userInfo, pages, list } = await findRebateList(type.value, page)
      if (userInfo && memberId === currentMemberId()) payee.value = readPayee(userInfo)
      return { rows: listOf(list), total: pages?.totalCount }
    },
  })

  function load() {
    const current = storedMember()
    // The old record is dropped before the new calls start; otherwise the previous member's name
    // would stay until the list arrives.
    if (current.id !== member.value.id) payee.value = undefined
    member.value = current
    // After a submitted withdrawal the page moves to the withdrawn list. A new type needs its
    // first page; the same type is reloaded to its current length, which keeps the reader's place.
    const switchesList = getGlobalAPP().globalData.withdraw_state && type.value !== 'audits'
    if (switchesList) type.value = 'audits'
    return Promise.all([figures.load(), switchesList ? list.loadFirst() : list.reloadAsLong()])
  }

  function choose(chosen: RebateListType) {
    // Must be set before `loadFirst`, because `loadPage` reads the type when it runs.
    type.value = chosen
    emptyText.value = `您还没有${listTitles[chosen]}记录!`
    return list.loadFirst()
  }

  // The row itself is not examined: its kind follows from the chosen tab, so the rows shown must
  // belong to the current `type`.
  const isWithdrawal = (_row: RebateRow): _row is WithdrawalRow => type.value === 'audits'

  // An empty name on the record also falls back to the nickname.
  const owner = computed(() => ({
    avatar: member.value.avatar,
    name: payee.value?.name || member.value.nickName,
    /** Undefined until the record has arrived. */
    isVerified: payee.value?.isVerified,
  }))

  return { type, emptyText, owner, figures, list, isWithdrawal, load, choose, openWithdrawal: useWithdrawalEntry() }
}
