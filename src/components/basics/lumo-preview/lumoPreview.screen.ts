/*
 * Renders a list whose first item cannot load and checks which media elements remain.
 */
import { expect, it } from 'vitest'
import { render } from 'vitest-browser-vue'
import missing from '@/static/missing.svg'
import LumoPreview, { type MediaItem } from './lumoPreview.vue'

it('drops a leading video that fails to load', async () => {
  const dataList: MediaItem[] = [
    { showType: 'video', videoUrl: 'data:video/webm,broken' },
    { showType: 'image', videoUrl: missing },
  ]
  const { container } = render(LumoPreview, { props: { dataList } })

  // The load error arrives after rendering, so the check repeats until the picture stands alone.
  await expect.poll(() => [...container.querySelectorAll('video, img')].map(({ tagName }) => tagName)).toEqual(['IMG'])
})
