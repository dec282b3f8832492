import { onScopeDispose, reactive } from 'vue'
import { changeUrl } from '@/common/base/formatString'
import { oneAttempt } from '@/common/base/oneAttempt'
import { loadOwnTag } from '@/common/member/guideState'
import { saveToAlbum } from '@/common/prompts/saveToAlbum'
import { showPrompt } from '@/common/prompts/showPrompt'
import type { Painting, Sharer } from '@/common/share/posters/painting'
import { localStore } from '@/common/storage/localStore'
import { toDataUrl } from '@/components/share/canvasdrawer/toDataUrl'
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

/** Makes one poster at a time, for `<PosterPopup :poster="poster" />` to show. */
export function usePoster() {
  let file: Blob | undefined
  let hasLeft = false
  let hideLoading = () => {}

  const make = oneAttempt((_, describe: DescribePoster) => attempt(describe))
  const poster = reactive({ address: '', isShown: false, make, save, close })

  async function show(drawn: Blob) {
    poster.address = await toDataUrl(drawn)
    file = drawn
    poster.isShown = true
  }

  /** The new box comes first, so that the page is never uncovered in between. */
  function replaceLoading(text: string) {
    const hidePrevious = hideLoading
    hideLoading = showPrompt.showLoading(text)
    hidePrevious()
  }

  async function attempt(describe: DescribePoster) {
    poster.isShown = false
    replaceLoading('二维码生成中....')
    try {
      const [{ drawPainting }] = await Promise.all([
        import('@/components/share/canvasdrawer/drawPainting'),
        loadOwnTag(),
      ])
      const painting = await describe(sharer())
      if (hasLeft) return
      replaceLoading('海报生成中...')
      const drawn = await drawPainting(painting)
      if (!hasLeft) await show(drawn)
    } catch (error) {
      console.error(error)
      if (!hasLeft) showPrompt.LUMOshowToast('生成图片失败')
    } finally {
      hideLoading()
    }
  }

  async function save() {
    if (file && (await saveToAlbum(file, '禾岚栖町.png'))) close()
  }
  function close() {
    poster.isShown = false
  }

  onScopeDispose(() => {
    hasLeft = true
    hideLoading()
  })

  return poster
}

export type Poster = ReturnType<typeof usePoster>
