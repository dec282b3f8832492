import { computed, ref } from 'vue'
import { oneAttempt } from '@/common/base/oneAttempt'
import { showPrompt } from '@/common/prompts/showPrompt'
import { toastFailure } from '@/common/server/request'
import { platform } from '@/platform'
import { askAddressService } from './addressService'
import type { useAddressForm } from './useAddressForm'

async function readClipboard() {
  try {
    return await platform.clipboard.read()
  } catch {
    // The browser may deny access to the clipboard.
    return ''
  }
}

/** Fills the address form from a free text with name, phone number and address. */
export function useConsigneeText({ form, region }: Pick<ReturnType<typeof useAddressForm>, 'form' | 'region'>) {
  const text = ref('')

  async function paste() {
    text.value = await readClipboard()
    if (!text.value) showPrompt.LUMOshowToast('没有读取到剪贴板内容，请长按输入框粘贴')
  }

  async function read() {
    const fields = { text: text.value }
    const found = (await askAddressService('ESHK/api/services/addrp/getExtractExpress', fields))?.express_extract
    // Cleared or replaced meanwhile.
    if (text.value !== fields.text) return
    if (!found?.prov) {
      showPrompt.LUMOshowToast('收货人信息不足，请填写更详细的收件信息！')
      return
    }
    form.recvLinkman = found.per || form.recvLinkman
    form.recvMobile = found.tel || form.recvMobile
    form.address = (found.town ?? '') + (found.addr_info ?? '') || form.address
    text.value = ''
    await region.find(found.prov, found.city, found.district)
  }

  const recognise = oneAttempt(async () => {
    try {
      await (text.value ? read() : paste())
    } catch (error) {
      toastFailure(error)
    }
  })

  /** A clipboard that is still being read changes nothing in the form. */
  const isRecognising = computed(() => recognise.isRunning && text.value !== '')

  return { text, recognise, isRecognising }
}
