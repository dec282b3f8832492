import { Cancelled, NotAllowed, NotOffered, platform } from '@/platform'
import { showPrompt } from './showPrompt'

/** Tells the shopper how it went and resolves to whether the picture is saved. */
export async function saveToAlbum(picture: Blob | string, name: string) {
  try {
    await platform.album.saveImage(picture, name)
    showPrompt.LUMOshowToastSuccess('保存相册成功')
    return true
  } catch (error) {
    if (error instanceof NotAllowed) {
      if (await showPrompt.confirm({ title: '您需要授权相册权限' })) platform.device.openSettings()
    } else if (!(error instanceof Cancelled)) {
      showPrompt.LUMOshowToast(error instanceof NotOffered ? error.message : '保存失败')
    }
    return false
  }
}
