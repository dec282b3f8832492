import { ref } from 'vue'
import { saveToAlbum } from '@/common/prompts/saveToAlbum'
import { showPrompt } from '@/common/prompts/showPrompt'
import { get_annualStatement } from '@/common/share/posters/annualStatement'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { drawPainting } from '@/components/share/canvasdrawer/drawPainting'
import { toDataUrl } from '@/components/share/canvasdrawer/toDataUrl'
import { platform } from '@/platform'
import type { Report } from './report'

/** The share card. It is drawn once, and again only after a failure. */
export function useStatementCard(report: () => Pick<Report, 'grade' | 'days'>) {
  const { isOnTop } = usePagePresence()
  /** The card, while it is shown for a long press: a browser cannot write to the album itself. */
  const pictureToPress = ref('')
  let drawing: Promise<Blob | undefined> | undefined

  function onFailure(error: unknown) {
    console.error(error)
    drawing = undefined
    if (isOnTop()) showPrompt.LUMOshowToast('生成图片失败')
    return undefined
  }

  function draw() {
    const { grade: title, days } = report()
    return (drawing ??= drawPainting(get_annualStatement({ title, days })).catch(onFailure))
  }

  const save = oneAttempt(async ({ whileOpen }) => {
    const card = await whileOpen(draw())
    if (!card) return
    await saveToAlbum(card, '年度报告.png')
    if (!platform.album.savesDirectly) pictureToPress.value = await toDataUrl(card)
  })

  return { draw, save, pictureToPress }
}

export type StatementCard = ReturnType<typeof useStatementCard>
