import { computed, ref, shallowRef, type Ref } from 'vue'
import { withIdNo } from '@/common/delivery/deliveryAddress'
import type { RecvAddress } from '@/common/delivery/deliveryRecords'
import { findBuyer, isSameName, registerBuyer } from '@/common/delivery/identity'
import { schemeHandler } from '@/common/links/schemeHandler'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { newestOnly } from '@/common/waiting/newestOnly'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import type { OrderChoices } from './choices'
import type { OrderRecord } from './record'

/** The result of a check. It stays "unknown" until the server responds, also after a network failure. */
export type Known = 'unknown' | 'missing' | 'fine'

const MISMATCH = {
  title: '收件人姓名与身份证不匹配',
  message: "您购买的商品由于政策需要，必须填写真实的收件人姓名与身份证号码！请'重新选择'或点击'完善地址'进行修改!",
  cancelText: '重新选择',
  confirmText: '完善地址',
}

const consigneeOf = (address: RecvAddress | null) => `${address?.recvLinkman} ${address?.idCard}`

export const openRealNames = () => schemeHandler.gotoPage('/pages/personalCenter/realNameList?isLogin=1')

/** `settle` is for the submit button: it waits for the check that is under way, and repeats one that brought no result. */
function repeatable(run: () => Promise<void>, result: Readonly<Ref<Known>>) {
  let latest = Promise.resolve()
  const check = () => (latest = run())
  async function settle() {
    await latest
    if (result.value === 'unknown') await check()
  }
  return { check, settle }
}

/**
 * The identity checks that customs requires: the buyer's real name and the consignee's ID card. With `takesAddressAsIs`
 * no form or dialog asks for a missing ID number or for another name: only the prompt above the submit bar does.
 */
export function useIdentity(
  record: Readonly<Ref<OrderRecord | undefined>>,
  choices: OrderChoices,
  chooseOtherAddress: () => void,
  takesAddressAsIs = false,
) {
  const { isOnTop } = usePagePresence()
  const foundBuyer = ref<Known>('unknown')
  const realName = computed<Known>(() => (record.value?.needsRealName === false ? 'fine' : foundBuyer.value))
  const checkedCard = shallowRef<{ consignee: string; isOnFile: boolean }>()
  /** A result is valid only for the consignee that was checked. */
  const certificate = computed<Known>(() => {
    if (!record.value?.needsCertificate) return 'fine'
    if (!choices.address?.idCard) return 'missing'
    if (checkedCard.value?.consignee !== consigneeOf(choices.address)) return 'unknown'
    return checkedCard.value.isOnFile ? 'fine' : 'missing'
  })
  /** The person named in the customs declaration. */
  const buyer = shallowRef<{ realName: string; realIdcard: string }>()
  /** The form for the consignee's name and ID number. */
  const isFormOpen = ref(false)
  /** Whose identity the shopper has to prove before the order can pass. */
  const missing = computed<'buyer' | 'consignee' | 'number' | ''>(() => {
    if (realName.value === 'missing') return 'buyer'
    if (certificate.value !== 'missing' || !choices.address) return ''
    // Photos are found by the number, so they can't replace it.
    return choices.address.idCard ? 'consignee' : 'number'
  })
  const askBuyer = newestOnly()
  const askConsignee = newestOnly()
  const isMismatchOpen = ref(false)

  let registration: Promise<unknown> | undefined

  /** Registers the consignee as the real name of a member who has none. */
  async function registerConsignee({ recvLinkman: name, idCard }: RecvAddress) {
    try {
      await registerBuyer(name, idCard)
      return { realName: name, realIdcard: idCard.toUpperCase() }
    } catch (error) {
      // The prompt on the page leads to the place where a name can be added.
      ignoreFailure(error)
    }
  }

  async function findOrRegisterBuyer() {
    const isCurrent = askBuyer()
    if (!record.value?.needsRealName) return
    let found
    try {
      // The server would refuse a second registration.
      await registration
      found = await findBuyer()
    } catch (error) {
      return ignoreFailure(error)
    }
    if (!isCurrent()) return
    const { address } = choices
    if (!found && address?.recvLinkman && address.idCard.length > 1) {
      const registering = registerConsignee(address)
      registration = registering
      found = await registering
    }
    if (!isCurrent()) return
    buyer.value = found
    foundBuyer.value = found ? 'fine' : 'missing'
  }

  async function askAboutMismatch() {
    isMismatchOpen.value = isOnTop()
    const completes = isMismatchOpen.value && (await showPrompt.confirm(MISMATCH))
    isMismatchOpen.value = false
    if (completes) isFormOpen.value = true
    else if (isOnTop()) chooseOtherAddress()
    // Nobody answered on a page that was left: the next show checks the card again, and asks again.
    else checkedCard.value = undefined
  }

  async function findCard() {
    if (isMismatchOpen.value || !record.value) return
    const isCurrent = askConsignee()
    const { needsCertificate, needsIdNumber } = record.value
    const { address } = choices
    isFormOpen.value = !takesAddressAsIs && !!address && !address.idCard && (needsCertificate || needsIdNumber)
    if (!needsCertificate || !address?.idCard) return
    checkedCard.value = undefined
    const fields = { number: address.idCard, memberId: localStore.getMemberID() }
    let card
    try {
      card = (await request.LumoRequest('MEMBERTK/identity/v1/findApproveIdCard', fields, { login: true })).object
    } catch (error) {
      if (!failedWith(error, 'refused')) return ignoreFailure(error)
    }
    if (!isCurrent() || consigneeOf(choices.address) !== consigneeOf(address)) return
    const isOnFile = !!card?.fontImgUrl && !!card.backImgUrl
    checkedCard.value = { consignee: consigneeOf(address), isOnFile }
    if (!isOnFile || takesAddressAsIs) return
    if (!isSameName(card!.name, address.recvLinkman) || card!.number !== address.idCard) void askAboutMismatch()
  }

  const { check: checkBuyer, settle: settleBuyer } = repeatable(findOrRegisterBuyer, realName)
  const { check: checkConsignee, settle: settleConsignee } = repeatable(findCard, certificate)

  /** Corrects the chosen address, in the address book too. */
  const completeAddress = oneAttempt(async ({ whileOpen }, { name, idCard }: { name: string; idCard: string }) => {
    const { address } = choices
    if (!address) return
    const { recvMobile, recvAddressId, cityCode, countyCode, isDefault } = address
    const fields = {
      recvMobile,
      address: address.address,
      // Some cities have no districts.
      areaCode: countyCode || cityCode,
      recvAddressId,
      isDefault: String(isDefault) === '0' ? '0' : '1',
      recvLinkman: name,
      idCard,
    }
    try {
      await request.LumoRequest('MEMBERTK/address/v1/update', fields, { login: true, loading: true })
    } catch (error) {
      return toastFailure(error)
    }
    choices.address = withIdNo({ ...address, recvLinkman: name, idCard })
    showPrompt.LUMOshowToast('操作成功！')
    await whileOpen()
    await whileOpen(checkConsignee())
    // The completed address can now be registered as the buyer's real name.
    if (realName.value === 'missing') await checkBuyer()
  })

  function proveMissing() {
    if (missing.value === 'buyer') openRealNames()
    else if (missing.value === 'number') chooseOtherAddress()
    else schemeHandler.gotoPage('/pages/personalCenter/idUpload?isLogin=1')
  }

  return {
    realName,
    certificate,
    buyer,
    missing,
    isFormOpen,
    isMismatchOpen,
    checkBuyer,
    checkConsignee,
    settleBuyer,
    settleConsignee,
    completeAddress,
    proveMissing,
  }
}

export type Identity = ReturnType<typeof useIdentity>
