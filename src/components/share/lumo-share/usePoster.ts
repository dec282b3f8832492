import { onScopeDispose, reactive } from 'vue'
import { saveToAlbum } from '@/common/prompts/saveToAlbum'
import { showPrompt } from '@/common/prompts/showPrompt'
import type { Painting, Sharer } from '@/common/share/posters/painting'
import { localStore } from '@/common/storage/localStore'
import { loadOwnTag } from '@/common/tracking/ownTag'
import { changeUrl } from '@/common/values/secureAddress'
import { newestOnly } from '@/common/waiting/newestOnly'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { toDataUrl } from '@/components/share/canvasdrawer/toDataUrl'
import { onHide } from '@/host'
import { settings } from '@settings'

/** May import its template lazily, which keeps it out of the page's bundle. */
export type DescribePoster = (sharer: Sharer) => Painting | Promise<Painting>

/** The member's name and avatar for posters. */
function sharer(): Sharer {
  const member = localStore.getLumo_orvell_userInfo()
  return {
    avatar: changeUrl(member ? member.imageUrl : '') || settings.memberImage,
    nickName: localStore.getNickName() || '禾岚栖町',
  }
}

/**
 * Makes one poster at a time, for `<PosterPopup :poster="poster" />` to show. Leaving the page drops a poster in work,
 * which would otherwise pop up at the return.
 */
export function usePoster() {
  let file: Blob | undefined
  let hideLoading = () => {}
  const startAttempt = newestOnly()
  const { isOnTop } = usePagePresence()

  const poster = reactive({ address: '', isShown: false, make, save, close })

  /** The new box comes first, so that the page is never uncovered in between. */
  function replaceLoading(text: string) {
    const hidePrevious = hideLoading
    hideLoading = showPrompt.showLoading(text)
    hidePrevious()
  }

  async function draw(describe: DescribePoster, isWanted: () => boolean) {
    const [{ drawPainting }] = await Promise.all([import('@/components/share/canvasdrawer/drawPainting'), loadOwnTag()])
    if (!isWanted()) return
    const painting = await describe(sharer())
    if (!isWanted()) return
    replaceLoading('海报生成中...')
    const drawn = await drawPainting(painting)
    const address = await toDataUrl(drawn)
    if (!isWanted()) return
    file = drawn
    Object.assign(poster, { address, isShown: true })
  }

  async function make(describe: DescribePoster) {
    const isWanted = startAttempt()
    poster.isShown = false
    replaceLoading('二维码生成中....')
    try {
      await draw(describe, isWanted)
    } catch (error) {
      console.error(error)
      if (isWanted()) showPrompt.LUMOshowToast('生成图片失败')
    } finally {
      if (isWanted()) hideLoading()
    }
  }

  async function save() {
    if (file && (await saveToAlbum(file, '禾岚栖町.png'))) close()
  }
  function close() {
    poster.isShown = false
  }

  function drop() {
    startAttempt()
    hideLoading()
  }
  onHide(() => void (isOnTop() || drop()))
  onScopeDispose(drop)

  return poster
}

export type Poster = ReturnType<typeof usePoster>
