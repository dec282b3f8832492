import { reactive, ref, shallowRef } from 'vue'
import type { Calls } from '@/common/calls'
import { findAddresses } from '@/common/delivery/deliveryAddress'
import type { RecvAddress } from '@/common/delivery/deliveryRecords'
import { identityProblem } from '@/common/delivery/identity'
import type { IdentityCard } from '@/common/delivery/identityRecords'
import { useLateSave } from '@/common/page/lateSave'
import { pickPicture } from '@/common/prompts/pickFromAlbum'
import { showPrompt } from '@/common/prompts/showPrompt'
import { SENT_BEFORE, sendOnce } from '@/common/server/ensureDone'
import { failureText, ignoreFailure, request, toastFailure } from '@/common/server/request'
import { uploadFile } from '@/common/server/uploadFile'
import { changeUrl } from '@/common/values/secureAddress'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { useCropper } from '@/components/basics/kspCropper/useCropper'
import { findIdCards } from './useIdCards'

type Side = 'front' | 'back'

/** Addresses with an ID number whose card is not on file yet. */
function withoutCard(addresses: RecvAddress[], cards: IdentityCard[]) {
  const known = new Set(cards.map(({ number }) => number))
  return addresses.filter(({ idCard }) => idCard && (!cards.length || (idCard.length === 18 && !known.has(idCard))))
}

export function useIdUpload(onSaved: () => void) {
  const form = reactive({ name: '', number: '', isAgreed: false })
  const problem = ref('')
  /** The consignees to choose from, until one is chosen. */
  const candidates = shallowRef<RecvAddress[]>([])
  let wasAsked = false
  /** The cards that were on file before this one, once they are known. */
  let filed: IdentityCard[] | undefined

  async function load() {
    if (wasAsked) return
    try {
      const [addresses, cards] = await Promise.all([findAddresses(), findIdCards()])
      wasAsked = true
      filed ??= cards
      candidates.value = withoutCard(addresses, cards)
    } catch (error) {
      toastFailure(error)
    }
  }

  function choosePerson({ recvLinkman, idCard }: RecvAddress) {
    Object.assign(form, { name: recvLinkman, number: idCard })
    candidates.value = []
  }

  /** For each side of the card: the photo's path on the server and its preview URL. */
  const photos = reactive<Partial<Record<Side, { imgUri: string; imgUrl: string }>>>({})
  const cropper = useCropper<Side>()

  async function pickPhoto(side: Side) {
    problem.value = ''
    const file = await pickPicture('')
    if (file) cropper.open(file, side)
  }

  /** One at a time, so that a slow photo does not replace a newer one. */
  const uploadPhoto = oneAttempt(async ({ whileOpen }, file: File) => {
    const side = cropper.close()
    if (!side) return
    const options = { login: true, loading: true }
    try {
      // On the page below, a success would read as if the card had been saved.
      const { object } = await whileOpen(uploadFile.uploadImage('MEMBERTK/identity/v1/saveImage', file, options))
      photos[side] = { imgUri: object.imgUri, imgUrl: changeUrl(object.imgUrl) }
      showPrompt.LUMOshowToast('操作成功！')
    } catch (error) {
      toastFailure(error)
    }
  })

  function firstProblem() {
    if (!form.isAgreed) return '请阅读隐私政策并勾选同意'
    const wrong = identityProblem(form.name, form.number)
    if (wrong) return wrong
    if (!photos.front) return '请上传身份证正面'
    return photos.back ? '' : '请上传身份证反面'
  }

  const send = sendOnce(
    (card: Calls['MEMBERTK/identity/v1/addNew']['fields']) =>
      request.LumoRequest('MEMBERTK/identity/v1/addNew', card, { login: true }),
    async ({ number }) => {
      // A card that was refused, for a blurred photo say, is uploaded again.
      const added = (await findIdCards()).filter(({ id }) => filed?.every((card) => card.id !== id))
      return added.some((card) => card.number === number)
    },
  )

  const reportLateSave = useLateSave()
  const save = oneAttempt(async ({ whileOpen }) => {
    form.name = form.name.trim()
    form.number = form.number.trim()
    const missing = firstProblem()
    if (missing) return void showPrompt.LUMOshowToast(missing)
    problem.value = ''
    const card = {
      name: form.name,
      number: form.number.toUpperCase(),
      fontImg: photos.front!.imgUri,
      backImg: photos.back!.imgUri,
    }
    filed ??= await whileOpen(findIdCards().catch(ignoreFailure))
    try {
      showPrompt.LUMOshowToast((await send(card)) ? '操作成功！' : SENT_BEFORE)
    } catch (error) {
      const text = failureText(error)
      problem.value = `错误提示：${text}`
      return void showPrompt.LUMOshowToast(text)
    } finally {
      reportLateSave()
    }
    onSaved()
    return oneAttempt.done
  })

  return {
    form,
    problem,
    candidates,
    load,
    choosePerson,
    photos,
    pickedUrl: cropper.url,
    pickPhoto,
    closeCropper: cropper.close,
    uploadPhoto,
    save,
  }
}
