/*
 * Holds an address while it is typed and saves it as a chain of requests: register the buyer if
 * there is none, add or update the address, then change its default flag if needed. Validation
 * comes before the first request, and a failed step ends the attempt with a toast. `needsBuyer`,
 * `wasRegistered`, `held` and `sent` outlive an attempt, so the next save continues where the last
 * one stopped. `load` has to run before a new address is saved, or no buyer is asked for.
 */
import { reactive, ref, watch } from 'vue'
import { findAddresses } from '@/common/delivery/deliveryAddress'
import type { AddressFields, RecvAddress } from '@/common/delivery/deliveryRecords'
import { findBuyer, idCardProblem, registerBuyer } from '@/common/delivery/identity'
import { useLateSave } from '@/common/page/lateSave'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ensureDone } from '@/common/server/ensureDone'
import { ignoreFailure, request, toastFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { textOf } from '@/common/values/sentValues'
import { oneAttempt, type AttemptSteps } from '@/common/waiting/oneAttempt'
import { isDefault } from './useAddressBook'
import { useRegion } from './useRegion'

/** The validation message for a trimmed address, if any. A stored street may be longer than a new one. */
export function addressProblem(
  { recvLinkman, idCard, recvMobile, areaCode, address }: AddressFields,
  storedStreet?: string,
) {
  // The first failing check wins, so the shopper sees one message at a time, in this order.
  if (recvLinkman.length < 2) return '请输入至少两个字的收货人姓名'
  const cardProblem = idCard && idCardProblem(idCard)
  if (cardProblem) return cardProblem
  if (!recvMobile) return '手机号码不能为空'
  if (recvMobile.length !== 11) return '手机号码必须为11位数字'
  if (!/^1[3-9]\d{9}$/.test(recvMobile)) return '手机号码有误'
  if (!areaCode) return '请选择地区'
  if (!address) return '详细地址不能为空'
  // Spreading counts code points, so a rare character that takes two UTF-16 units counts once. A
  // stored street of 120 characters passes while it is unchanged.
  return [...address].length > 100 && address !== storedStreet ? '详细地址不能超过100个字' : ''
}

/** The address form: edits `stored` or adds a new address. `onSaved` runs once, after every step has succeeded. */
export function useAddressForm(stored: RecvAddress | undefined, onSaved: () => void) {
  const form = reactive({
    recvLinkman: stored?.recvLinkman ?? '',
    idCard: stored?.idCard ?? '',
    recvMobile: stored?.recvMobile ?? '',
    address: stored?.address ?? '',
    isDefault: stored ? isDefault(stored) : false,
  })
  const region = useRegion(stored)

  /** The buyer for customs declarations. It mirrors the consignee until the shopper edits it. */
  const buyer = reactive({ realName: '', realIdCard: '' })
  const isTyped = { realName: false, realIdCard: false }
  const needsBuyer = ref(false)
  watch(
    () => form.recvLinkman,
    (name) => isTyped.realName || (buyer.realName = name),
  )
  watch(
    () => form.idCard,
    (number) => isTyped.realIdCard || (buyer.realIdCard = number),
  )
  function typeBuyer(field: keyof typeof buyer, text: string) {
    buyer[field] = text
    // Once set, the flag stays: clearing the field later doesn't bring the mirroring back. Blanks
    // in an untouched field don't end it.
    isTyped[field] ||= text.trim() !== ''
  }

  async function load() {
    // An edited address leaves `needsBuyer` false, so its save skips the buyer.
    if (stored) return
    try {
      needsBuyer.value = !(await findBuyer())
    } catch (error) {
      // If the lookup fails, don't ask for a real name that may already be on file.
      ignoreFailure(error)
    }
  }

  function buyerProblem() {
    const { realName, realIdCard } = buyer
    // An ID number of fewer than two characters counts as not given. `saveBuyer` has the same
    // condition, and both must change together, or an unchecked number could be registered.
    if (!needsBuyer.value || realIdCard.length < 2) return ''
    return idCardProblem(realIdCard, '实名身份证') || (realName ? '' : '实名认证姓名不能为空')
  }

  let wasRegistered = false
  async function saveBuyer({ whileOpen }: AttemptSteps) {
    if (!needsBuyer.value || buyer.realIdCard.length < 2) return
    // An earlier attempt may have succeeded even though its response was lost.
    if (!wasRegistered || !(await whileOpen(findBuyer()))) {
      // Set before the request, so it means "tried", not "succeeded". A retry then asks for the
      // buyer before it registers again.
      wasRegistered = true
      await registerBuyer(buyer.realName, buyer.realIdCard)
    }
    needsBuyer.value = false
  }

  /** The address that is already saved, so that a failure in a later step does not add it again. */
  let held: Pick<RecvAddress, 'recvAddressId' | 'isDefault'> | undefined = stored
  let sent: AddressFields | undefined

  // Finds a sent address by its content, for when its id is unknown. A city without districts was
  // sent with the city's code, hence the fallback to `cityCode`.
  async function findSent({ areaCode, ...fields }: AddressFields) {
    const isSame = ({ recvLinkman, recvMobile, address, cityCode, countyCode, idCard }: RecvAddress) =>
      recvLinkman === fields.recvLinkman &&
      recvMobile === fields.recvMobile &&
      (idCard || '') === fields.idCard &&
      address === fields.address &&
      (countyCode || cityCode) === areaCode
    return (await findAddresses()).find(isSame)
  }

  async function store(fields: AddressFields, { whileOpen }: AttemptSteps) {
    // Searches with the fields of the earlier attempt, not the current ones: the shopper may have
    // corrected the street since. The update below then brings the new values.
    if (!held && sent) held = await whileOpen(findSent(sent))
    if (held) {
      // The update repeats the flag the address already has. Changing it is left to the later step
      // in `save`.
      const { recvAddressId, isDefault } = held
      await request.LumoRequest('MEMBERTK/address/v1/update', { ...fields, recvAddressId, isDefault }, { login: true })
      return held
    }
    // Kept before the request goes out, or a lost response would leave nothing to search for.
    sent = fields
    const reply = await ensureDone(
      request.LumoRequest('MEMBERTK/address/v1/add', fields, { login: true }),
      async () => !!(held = await findSent(fields)),
    )
    const recvAddressId = textOf(reply?.object)
    // A new address counts as not default, so the default step follows if the shopper wants it.
    if (recvAddressId) held = { recvAddressId, isDefault: 0 }
    return held
  }

  const reportLateSave = useLateSave()
  const save = oneAttempt(async (steps) => {
    for (const field of ['recvLinkman', 'idCard', 'recvMobile', 'address'] as const) form[field] = form[field].trim()
    for (const field of ['realName', 'realIdCard'] as const) buyer[field] = buyer[field].trim()
    form.idCard = form.idCard.toUpperCase()
    const { recvLinkman, recvMobile, address, idCard } = form
    const fields = { recvLinkman, recvMobile, address, areaCode: region.areaCode.value, idCard }
    const problem = addressProblem(fields, stored?.address) || buyerProblem()
    if (problem) {
      showPrompt.LUMOshowToast(problem)
      return
    }
    // Read before the first await, like `fields`: a switch flipped during the save doesn't affect
    // this attempt.
    const wantsDefault = form.isDefault
    try {
      await steps.whileOpen(saveBuyer(steps))
      let address = await steps.whileOpen(store(fields, steps))
      // Saved, but the server didn't say under which id.
      if (!address && wantsDefault) address = held = await steps.whileOpen(findSent(fields))
      if (address && isDefault(address) !== wantsDefault) {
        const { recvAddressId } = address
        await steps.whileOpen(
          request.LumoRequest('MEMBERTK/address/v1/editDefault', { recvAddressId }, { login: true }),
        )
      }
    } catch (error) {
      toastFailure(error)
      return
    } finally {
      reportLateSave()
    }
    localStore.setStorageSync('addressInfo', '')
    // For a new address this stores an empty id, not the one just received.
    localStore.setStorageSync('recvAddressId', stored?.recvAddressId ?? '')
    showPrompt.LUMOshowToast('操作成功！')
    onSaved()
    return oneAttempt.done
  })

  return { form, region, buyer, typeBuyer, needsBuyer, load, save }
}
