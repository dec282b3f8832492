/*
 * Collects what leads on from a product: offers, pop-ups, marketing material, rankings, customer
 * service and licences. popup holds one pop-up at a time. checkMaterials must run anew when the
 * member changes, since hasMaterials belongs to one member; openMaterials, openRanking and
 * openLicences read replies and need a loaded product. The older page skips the premium offer and
 * the material check, and has its own ranking page and service chat.
 */
import { computed, ref, type Ref } from 'vue'
import { useNewCustomer } from '@/common/campaigns/newCustomer'
import { usePremiumOffer } from '@/common/campaigns/premiumOffer'
import { olderFollowStrip, useWelfareOffer } from '@/common/campaigns/welfareOffer'
import { rankingOf, rankingPage } from '@/common/goods/relatedGoods'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { qiyuKF } from '@/common/member/qiyuKF'
import { failedWith, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { onShow, usePageTimer, writeQuery } from '@/host'
import type { GoodsReplies } from './goodsReplies'

/** The 福豆 rules, the customer service code, and the slider before the supplier's licences. */
type GoodsPopup = 'beans' | 'service' | 'licence'

const REFUSED = 'jurisdiction'

/** The pop-ups and links that lead from a product to other parts of the shop. */
export function useGuides(replies: Ref<GoodsReplies | undefined>, { isOlder }: { isOlder: boolean }) {
  const { after } = usePageTimer()
  const { isOnTop } = usePagePresence()
  const popup = ref<GoodsPopup>()
  const newCustomer = useNewCustomer()
  const premium = usePremiumOffer()
  const isWelfareOffered = useWelfareOffer()
  const followStrip = computed(() => {
    const categoryPath = replies.value?.detail.gyCategory?.categoryPathText
    return isOlder ? olderFollowStrip(categoryPath) : { categoryPath }
  })
  const hasMaterials = ref(false)

  // The wait of 5000 starts anew with each show; the older page makes no premium offer.
  if (!isOlder) onShow(() => void after(5000, premium.decide))

  /** Only guides may see marketing material. A refusal is stored, so that the check is not repeated. */
  async function checkMaterials() {
    // Cleared first, so that the former member's permission doesn't last while the new check runs
    // or when it is skipped.
    hasMaterials.value = false
    if (isOlder || !loginRequest.isLogin() || localStore.get_privateareaCheckWhite() === REFUSED) return
    // Remembered because another member may log in during the request; the answer is then dropped.
    const memberId = localStore.getMemberID()
    try {
      await request.LumoRequest('GROWGRASS/recommend/privatearea/v1/checkWhite', { memberId }, { login: true })
      hasMaterials.value = memberId === localStore.getMemberID()
    } catch (error) {
      ignoreFailure(error)
      // Only a refusal that came with a reply is stored. After a lost connection nothing is
      // stored, and the next check asks again.
      const isRefused = failedWith(error, 'refused') && error.reply
      if (isRefused && memberId === localStore.getMemberID()) localStore.set_privateareaCheckWhite(REFUSED)
    }
  }

  async function openMaterials() {
    const { singleCode, productCode } = replies.value!.detail
    const fields = { pageNum: 1, pageSize: 20, tCode: productCode }
    try {
      const path = 'GROWGRASS/recommend/privatearea/v1/findList'
      const { cbls } = await request.LumoRequest(path, fields, { loading: true })
      // The shopper may have gone back meanwhile.
      if (!isOnTop()) return
      const folder = '/pages/packageGrowGrass/pages/'
      // Exactly one entry opens its own page; none, several or a missing list lead to the list
      // page.
      const [only, ...others] = cbls ?? []
      schemeHandler.gotoPage(
        only && !others.length
          ? `${folder}privateAreaMatterDetailsPicture?${writeQuery({ id: only.id, sCode: only.sCode ?? '', tCode: only.tCode ?? '' })}`
          : `${folder}privateAreaMatterListPage?${writeQuery({ sCode: singleCode, tCode: productCode })}`,
      )
    } catch (error) {
      toastFailure(error)
    }
  }

  function openRanking() {
    const { categories, categoriesObj } = replies.value!.detail
    if (isOlder) {
      // The ! needs a category that has a ranking, so the link may be offered only for such
      // products.
      const { styleType, categoryName } = rankingOf(categories)!
      const query = writeQuery({ styleType: String(styleType), categoryName, categoryID: categories })
      return schemeHandler.gotoPage(`/pages/packageBestseller/pages/bestsellerCategory?${query}`)
    }
    schemeHandler.gotoPage(rankingPage(categories, categoriesObj?.name ?? '', categoriesObj?.fullName))
  }

  function askService() {
    if (isOlder) qiyuKF.openKF()
    else popup.value = 'service'
  }

  function openLicences() {
    // Closed before leaving, so that the slider isn't still open when the shopper comes back.
    popup.value = undefined
    schemeHandler.gotoPage(`/pages/goodsDetails/goodsImage?${writeQuery({ code: replies.value!.detail.singleCode })}`)
  }

  return {
    popup,
    newCustomer,
    premium,
    isWelfareOffered,
    followStrip,
    hasMaterials,
    checkMaterials,
    openMaterials,
    openRanking,
    askService,
    openLicences,
  }
}

export type Guides = ReturnType<typeof useGuides>
