import { computed, ref, shallowRef, type Ref } from 'vue'
import { newestOnly } from '@/common/base/newestOnly'
import { oneAttempt } from '@/common/base/oneAttempt'
import { withIdNo } from '@/common/delivery/deliveryAddress'
import type { RecvAddress } from '@/common/delivery/deliveryRecords'
import { schemeHandler } from '@/common/links/schemeHandler'
import { loginRequest } from '@/common/member/loginRequest'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failureText, request, RequestError } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import type { OrderChoices } from './choices'
import type { OrderRecord } from './record'

/** "unknown" until the server answered: nothing follows from a call that failed. */
export type Known = 'unknown' | 'missing' | 'fine'

/** The server answered no; it neither was out of reach nor asked for a login. */
function isRefusal(error: unknown) {
  if (!(error instanceof RequestError)) throw error
  return !!error.reply && loginRequest.isLogin()
}

const MISMATCH = {
  title: '收件人姓名与身份证不匹配',
  message: "您购买的商品由于政策需要，必须填写真实的收件人姓名与身份证号码！请'重新选择'或点击'完善地址'进行修改!",
  cancelText: '重新选择',
  confirmText: '完善地址',
}

export const openRealNames = () => schemeHandler.gotoPage('/pages/personalCenter/realNameList?isLogin=1')

/** Whether customs will let an order pass: the buyer's real name and the consignee's ID card. */
export function useIdentity(
  record: Readonly<Ref<OrderRecord | undefined>>,
  choices: OrderChoices,
  chooseOtherAddress: () => void,
) {
  const realName = ref<Known>('unknown')
  const certificate = ref<Known>('unknown')
  /** Under whose name the goods are declared. */
  const buyer = shallowRef<{ realName: string; realIdcard: string }>()
  /** Asks for the consignee's name and ID number. */
  const isFormOpen = ref(false)
  /** Whose identity the shopper has to prove before the order can pass. */
  const missing = computed<'buyer' | 'consignee' | ''>(() => {
    if (realName.value === 'missing') return 'buyer'
    return certificate.value === 'missing' && choices.address ? 'consignee' : ''
  })
  const askBuyer = newestOnly()
  const askConsignee = newestOnly()
  let isMismatchOpen = false

  /** Whoever has no real name on file yet buys under the consignee's. */
  async function registerConsignee({ recvLinkman: name, idCard }: RecvAddress) {
    const fields = {
      memberId: localStore.getMemberID(),
      name,
      number: idCard.toUpperCase(),
      defaultStatus: '1',
    } as const
    try {
      await request.LumoRequest('MEMBERTK/realName/v1/addRealName', fields, { login: true })
      return { realName: name, realIdcard: fields.number }
    } catch (error) {
      // The prompt on the page leads to the place where a name can be added.
      failureText(error)
    }
  }

  async function checkBuyer() {
    const isCurrent = askBuyer()
    if (!record.value?.needsRealName) {
      realName.value = 'fine'
      return
    }
    let found = buyer.value
    try {
      const fields = { memberId: localStore.getMemberID() }
      found = (await request.LumoRequest('MEMBERTK/realName/v1/isReal', fields, { login: true })).object
    } catch (error) {
      if (!isRefusal(error)) return
      const { address } = choices
      found = isCurrent() && address && address.idCard.length > 1 ? await registerConsignee(address) : undefined
    }
    if (!isCurrent()) return
    buyer.value = found
    realName.value = found ? 'fine' : 'missing'
  }

  async function askAboutMismatch() {
    isMismatchOpen = true
    const completes = await showPrompt.confirm(MISMATCH)
    isMismatchOpen = false
    if (completes) isFormOpen.value = true
    else chooseOtherAddress()
  }

  async function checkConsignee() {
    if (isMismatchOpen || !record.value) return
    const isCurrent = askConsignee()
    const { needsCertificate, needsIdNumber } = record.value
    const { address } = choices
    if (!needsCertificate || !address?.idCard) {
      certificate.value = needsCertificate ? 'missing' : 'fine'
      isFormOpen.value = !!address && !address.idCard && (needsCertificate || needsIdNumber)
      return
    }
    certificate.value = 'unknown'
    const fields = { number: address.idCard, memberId: localStore.getMemberID() }
    let card
    try {
      card = (await request.LumoRequest('MEMBERTK/identity/v1/findApproveIdCard', fields, { login: true })).object
    } catch (error) {
      if (!isRefusal(error)) return
    }
    if (!isCurrent()) return
    const isOnFile = !!card?.fontImgUrl && !!card.backImgUrl
    certificate.value = isOnFile ? 'fine' : 'missing'
    isFormOpen.value = false
    if (isOnFile && (card!.name !== address.recvLinkman || card!.number !== address.idCard)) void askAboutMismatch()
  }

  /** Corrects the chosen address, in the address book too. */
  const completeAddress = oneAttempt(async (_, { name, idCard }: { name: string; idCard: string }) => {
    const { address } = choices
    if (!address) return
    const { recvMobile, recvAddressId, countyCode, isDefault } = address
    const fields = {
      recvMobile,
      address: address.address,
      areaCode: countyCode,
      recvAddressId,
      isDefault: String(isDefault) === '0' ? '0' : '1',
      recvLinkman: name,
      idCard,
    }
    try {
      await request.LumoRequest('MEMBERTK/address/v1/update', fields, { login: true, loading: true })
    } catch (error) {
      showPrompt.LUMOshowToast(failureText(error))
      return
    }
    choices.address = withIdNo({ ...address, recvLinkman: name, idCard })
    showPrompt.LUMOshowToast('操作成功！')
    await checkConsignee()
    // Now there may be a name to buy under.
    if (realName.value === 'missing') await checkBuyer()
  })

  function proveMissing() {
    if (missing.value === 'buyer') openRealNames()
    else schemeHandler.gotoPage('/pages/personalCenter/idUpload?isLogin=1')
  }

  return {
    realName,
    certificate,
    buyer,
    missing,
    isFormOpen,
    checkBuyer,
    checkConsignee,
    completeAddress,
    proveMissing,
  }
}

export type Identity = ReturnType<typeof useIdentity>
