/*
 * Draws the stored choice of pictures into posters and keeps a result for each: waiting, failed,
 * or a file with its data URL. `make` takes up whatever is not finished, so it serves the first
 * run and later retries alike. Progress and the files to save are computed from the same results,
 * which therefore are the only state to update.
 */
import { computed, ref, shallowReactive } from 'vue'
import { saveAllToAlbum } from '@/common/prompts/saveToAlbum'
import { showPrompt } from '@/common/prompts/showPrompt'
import { ignoreFailure } from '@/common/server/request'
import { localStore } from '@/common/storage/localStore'
import { isOwnTagKnown, loadOwnTag } from '@/common/tracking/ownTag'
import { oneAttempt } from '@/common/waiting/oneAttempt'
import { usePagePresence } from '@/common/waiting/pagePresence'
import { drawPainting } from '@/components/share/canvasdrawer/drawPainting'
import { toDataUrl } from '@/components/share/canvasdrawer/toDataUrl'
import type { MaterialPicture } from './calls'
import { materialPainting } from './materialPainting'

export interface DrawnPoster {
  file: Blob
  address: string
}

interface MaterialPoster {
  picture: MaterialPicture
  result: 'waiting' | 'failed' | DrawnPoster
}

/**
 * A failure becomes a result instead of a rejection, so one bad picture does not stop the loop
 * over the others.
 */
async function draw(picture: MaterialPicture): Promise<MaterialPoster['result']> {
  try {
    const file = await drawPainting(materialPainting(picture))
    return { file, address: await toDataUrl(file) }
  } catch (error) {
    console.error(error)
    return 'failed'
  }
}

function summaryOf(posters: MaterialPoster[]) {
  // Numbers start at 1 and follow the order of the choice: if the second of three failed, the
  // toast names 第2张.
  const failed = posters.flatMap(({ result }, index) => (result === 'failed' ? [index + 1] : []))
  if (!failed.length) return '生成海报完成'
  return failed.length === posters.length ? '生成图片失败' : `第${failed.join('、')}张生成图片失败`
}

/** Makes a poster of each picture that was chosen on the subject's page. */
export function useMaterialPosters() {
  const chosen: MaterialPicture[] = localStore.getLumo_orvell_poster_info() || []
  // Replacing `result` updates the page, while the picture and the file inside stay plain objects.
  const posters = chosen.map((picture) => shallowReactive<MaterialPoster>({ picture, result: 'waiting' }))
  const showsProgress = ref(false)
  const { isOnTop } = usePagePresence()

  const finished = computed(() => posters.flatMap(({ result }) => (typeof result === 'object' ? [result] : [])))
  const doneCount = computed(() => posters.filter(({ result }) => result !== 'waiting').length)

  /** Draws those that are missing, one at a time: each canvas takes 9 MB. */
  const make = oneAttempt(async ({ whileOpen }) => {
    const missing = posters.filter(({ result }) => typeof result !== 'object')
    if (!missing.length) return
    // All are reset before the first is drawn. With two of three finished, `doneCount` drops from
    // 3 to 2 and returns to 3 after the retry.
    for (const poster of missing) poster.result = 'waiting'
    showsProgress.value = true
    // A failed load does not end the run: the loop checks for the tag and marks the posters as
    // failed without drawing them.
    await whileOpen(loadOwnTag().catch(ignoreFailure))
    for (const poster of missing) poster.result = isOwnTagKnown() ? await whileOpen(draw(poster.picture)) : 'failed'
    showsProgress.value = false
    if (isOnTop()) showPrompt.LUMOshowToast(summaryOf(posters))
  })

  // The files are numbered among the finished posters, so a failed one leaves no gap.
  const save = oneAttempt(() =>
    saveAllToAlbum(
      finished.value.map(({ file }, index) => new File([file], `禾岚栖町-${index + 1}.png`, { type: file.type })),
    ),
  )

  return { posters, finished, doneCount, showsProgress, make, save }
}
