import { ref } from 'vue'
import { cleanName } from '@/common/delivery/identity'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure, toastFailure } from '@/common/server/request'
import { textOf } from '@/common/values/sentValues'
import { newestOnly } from '@/common/waiting/newestOnly'
import { platform } from '@/platform'
import { askAddressService } from './addressService'
import type { ExpressExtract } from './calls'
import type { useAddressForm } from './useAddressForm'

async function readClipboard() {
  try {
    return await platform.clipboard.read()
  } catch {
    // The browser may deny access to the clipboard.
    return ''
  }
}

/**
 * Gives a recognised name the "·" that the form's field has for every kind of dot. What the field would drop stays, such
 * as the blanks in "MARY JANE SMITH", which stand on the ID card too.
 */
const withUsualDots = (name: string) =>
  name.replace(/\p{Script=Han}?[^\p{L}\d]/gu, (part) => {
    const typed = cleanName(part)
    return typed.length === part.length ? typed : part
  })

/** Fills the address form from a free text with name, phone number and address. */
export function useConsigneeText({ form, region }: Pick<ReturnType<typeof useAddressForm>, 'form' | 'region'>) {
  const text = ref('')
  const isRecognising = ref(false)
  const startRecognition = newestOnly()

  async function paste() {
    const copied = await readClipboard()
    text.value ||= copied
    if (!text.value) showPrompt.LUMOshowToast('没有读取到剪贴板内容，请长按输入框粘贴')
  }

  async function fillIn(found: ExpressExtract) {
    const name = withUsualDots(textOf(found.per))
    const mobile = textOf(found.tel)
    // A text that names somebody leaves nothing of the former consignee: the save asks for what it lacks.
    if (name || mobile) {
      if (form.recvLinkman && withUsualDots(form.recvLinkman) !== name) form.idCard = ''
      Object.assign(form, { recvLinkman: name, recvMobile: mobile })
    }
    form.address = textOf(found.town) + textOf(found.addr_info)
    // A failure is told even if the text was cleared meanwhile: the new street has no region.
    const [province, city, district] = [found.prov, found.city, found.district].map(textOf)
    const ownPart = await region.find(province, city, district).catch(toastFailure)
    if (ownPart && !form.address.startsWith(ownPart)) form.address = ownPart + form.address
  }

  async function read() {
    const isCurrent = startRecognition()
    const fields = { text: text.value }
    isRecognising.value = true
    try {
      const found = (await askAddressService('ESHK/api/services/addrp/getExtractExpress', fields))?.express_extract
      if (!isCurrent()) return
      if (!found?.prov) {
        showPrompt.LUMOshowToast('收货人信息不足，请填写更详细的收件信息！')
        return
      }
      if (text.value === fields.text) text.value = ''
      await fillIn(found)
    } catch (error) {
      if (isCurrent()) toastFailure(error)
      else ignoreFailure(error)
    } finally {
      if (isCurrent()) isRecognising.value = false
    }
  }

  /** Also gives up a recognition that is under way. */
  function clear() {
    startRecognition()
    isRecognising.value = false
    text.value = ''
  }

  return { text, isRecognising, recognise: () => (text.value ? read() : paste()), clear }
}
