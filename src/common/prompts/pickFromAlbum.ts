import { Cancelled, NotAllowed, NotOffered, platform } from '@/platform'
import { showPrompt } from './showPrompt'

async function pick(choose: () => Promise<File | undefined>, cancelText = '用户已取消') {
  try {
    return await choose()
  } catch (error) {
    if (!(error instanceof Cancelled || error instanceof NotOffered || error instanceof NotAllowed)) throw error
    const text = error instanceof Cancelled ? cancelText : error.message || '您需要授权相册权限'
    if (text) showPrompt.LUMOshowToast(text)
  }
}

/** Resolves to the chosen file, or to undefined after a toast that says why. With `''` a cancel shows no toast. */
export const pickPicture = (cancelText?: string) =>
  pick(async () => (await platform.album.chooseImages())[0], cancelText)
export const pickVideo = () => pick(() => platform.album.chooseVideo())
