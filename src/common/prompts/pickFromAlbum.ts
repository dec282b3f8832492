import { Cancelled, NotAllowed, NotOffered, platform } from '@/platform'
import { showPrompt } from './showPrompt'

async function pick(choose: () => Promise<File | undefined>) {
  try {
    return await choose()
  } catch (error) {
    if (error instanceof Cancelled) showPrompt.LUMOshowToast('用户已取消')
    else if (error instanceof NotOffered || error instanceof NotAllowed) showPrompt.LUMOshowToast(error.message)
    else throw error
  }
}

/** Resolves to the chosen file, or to undefined after a toast that says why there is none. */
export const pickPicture = () => pick(async () => (await platform.album.chooseImages())[0])
export const pickVideo = () => pick(() => platform.album.chooseVideo())
