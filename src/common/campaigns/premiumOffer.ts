import { ref, shallowRef } from 'vue'
import { schemeHandler } from '@/common/links/schemeHandler'
import { guideState } from '@/common/member/guideState'
import { loginRequest } from '@/common/member/loginRequest'
import { memberAPI } from '@/common/member/memberAPI'
import { mayPrompt } from '@/common/prompts/mayPrompt'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { currentSession, refuseLate } from '@/common/server/session'
import { localStore } from '@/common/storage/localStore'
import { markToday, passedToday, wasEverMarked } from '@/common/storage/onceADay'
import { currentPage, onShow } from '@/host'

const DAY_KEY = 'orvell_member_oneDay'
/** Stores the last response on whether the member may join. */
const QUALIFICATION_KEY = 'orvVipQualificationInfo'

/** The amounts that the pop-up shows to a member without the premium membership; none for one with it. */
export interface PremiumOffer {
  paid?: string
  missed?: string
}

/** What the member has paid so far, and the cash back missed without the membership. */
async function amounts(): Promise<PremiumOffer> {
  const member = localStore.getLumo_orvell_userInfo()
  const { getMerberMissedAmounts } = await import('./priceCard')
  const { showOrderPayableFee, lostOrderPayableFee } = getMerberMissedAmounts(member ? member.orderPayableFee : 0)
  return { paid: showOrderPayableFee, missed: lostOrderPayableFee }
}

async function fetchQualification() {
  const session = currentSession()
  const { object } = await memberAPI.vipQualification()
  refuseLate(session)
  localStore.setStorageSync(QUALIFICATION_KEY, object)
  return !!object?.success
}

/** Offers the premium membership at most once a day, on the first page that calls `decide`. */
export function usePremiumOffer() {
  const page = currentPage()
  const offer = shallowRef<PremiumOffer>()
  /** For pages with a button that opens the offer at any time. */
  const mayJoin = ref(false)
  onShow(() => void (mayJoin.value = !!localStore.readRecord<{ success: boolean }>(QUALIFICATION_KEY)?.success))

  async function findOffer(): Promise<PremiumOffer | undefined> {
    const member = localStore.getLumo_orvell_userInfo()
    if (!member || !loginRequest.isLogin() || passedToday(DAY_KEY)) return
    const isFirstEver = !wasEverMarked(DAY_KEY)
    await guideState()
    if (member.vipObject) return member.vipObject.inserter === '分销初始化' && isFirstEver ? {} : undefined
    mayJoin.value = await fetchQualification()
    return mayJoin.value ? amounts() : undefined
  }

  async function decide() {
    if (offer.value) return
    try {
      const found = await findOffer()
      if (!found || (page && !page.shown) || !mayPrompt()) return
      offer.value = found
      markToday(DAY_KEY)
    } catch (error) {
      ignoreFailure(error)
    }
  }

  async function open() {
    offer.value = await amounts()
  }

  const close = () => (offer.value = undefined)

  async function accept() {
    close()
    const guide = localStore.getLumo_DG_state()
    if (guide && Number(guide.type) > 1) {
      await showPrompt.confirm({ message: '您为导购身份，暂无尊享会员权益', cancelText: '' })
      return
    }
    const member = localStore.getLumo_orvell_userInfo()
    const pageName = member && member.vipObject ? 'memberIndexPage' : 'memberOpenPage'
    schemeHandler.gotoPage(`/pages/packageMember/pages/${pageName}`)
  }

  return { offer, mayJoin, decide, open, close, accept }
}
