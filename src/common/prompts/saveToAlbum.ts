import { Cancelled, NotAllowed, NotOffered, platform } from '@/platform'
import { showPrompt } from './showPrompt'

/** Tells the shopper how it went and resolves to whether the picture is known to be in the album. */
export async function saveToAlbum(picture: Blob | string, name: string) {
  try {
    await platform.album.saveImage(picture, name)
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
