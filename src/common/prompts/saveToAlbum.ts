import { Cancelled, NotAllowed, NotOffered, platform } from '@/platform'
import { showPrompt } from './showPrompt'

async function reportSaving(save: () => Promise<void>) {
  try {
    await save()
    const isSaved = platform.album.savesDirectly
    if (isSaved) showPrompt.LUMOshowToastSuccess('保存相册成功')
    else showPrompt.LUMOshowToast('如相册中没有，请长按图片保存')
    return isSaved
  } catch (error) {
    if (error instanceof NotAllowed) {
      if (await showPrompt.confirm({ title: '您需要授权相册权限' })) platform.device.openSettings()
    } else if (!(error instanceof Cancelled)) {
      showPrompt.LUMOshowToast(error instanceof NotOffered ? error.message : '保存失败')
    }
    return false
  }
}

/** Tells the shopper how it went and resolves to whether the picture is known to be in the album. */
export const saveToAlbum = (picture: Blob, name: string) => reportSaving(() => platform.album.saveImage(picture, name))

/** The same for several pictures, in their order. It stops at the first failure. */
export const saveAllToAlbum = (files: File[]) =>
  reportSaving(async () => {
    const { album } = platform
    if (!album.savesDirectly && album.handOverImages) return album.handOverImages(files)
    for (const file of files) await album.saveImage(file, file.name)
  })
