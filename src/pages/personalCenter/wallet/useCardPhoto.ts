import { pickPicture } from '@/common/prompts/pickFromAlbum'
import { showPrompt } from '@/common/prompts/showPrompt'
import { failedWith, failureText, request, RequestError, toastFailure } from '@/common/server/request'
import { uploadFile } from '@/common/server/uploadFile'
import { localStore } from '@/common/storage/localStore'
import { textOf } from '@/common/values/sentValues'
import { usePagePresence } from '@/common/waiting/pagePresence'
import type { PhysicalCard } from './usePhysicalCard'

const NOT_RECOGNISED = '识别卡号失败'

/** Resolves to the address of a photo that the member picked, or to nothing after a toast that says why. */
async function uploadPhoto() {
  const file = await pickPicture('用户取消选择')
  if (!file) return
  try {
    const { object } = await uploadFile.uploadImage('ORDERTK/upload/v1/uploadFile', file, {
      login: true,
      loading: true,
    })
    if (!object) throw new RequestError(NOT_RECOGNISED)
    return localStore.getUrlImage() + object
  } catch (error) {
    toastFailure(error)
  }
}

async function recognise(imageUrl: string) {
  const reply = await request.LumoRequest('RODUvo/yx/H5/StoredCard/identifyCard', { imageUrl }, { login: true })
  if (!reply.text) throw new RequestError(reply.message, reply)
  return textOf(reply.text)
}

/** Returns the action that fills in the card number from a photo. */
export function useCardPhoto({ form, warning, submit }: PhysicalCard) {
  const { isClosed } = usePagePresence()

  return async () => {
    const imageUrl = await uploadPhoto()
    if (!imageUrl || isClosed()) return
    warning.value = ''
    try {
      const number = await recognise(imageUrl)
      // The form must go on showing the card that is being charged.
      if (submit.isRunning) return
      form.cardNumber = number
      showPrompt.LUMOshowToast('识别卡号成功')
    } catch (error) {
      warning.value = failureText(error, NOT_RECOGNISED)
      showPrompt.LUMOshowToast((failedWith(error, 'refused') && error.reply?.msg) || warning.value)
    }
  }
}
