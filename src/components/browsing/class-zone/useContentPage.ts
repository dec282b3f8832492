import { ref, shallowRef } from 'vue'
import { changeUrl } from '@/common/base/formatString'
import { prepareGoods } from '@/common/goods/goods'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { ignoreFailure } from '@/common/server/request'
import type { CmsFloor, FloorKind, FloorOf } from '@/components/browsing/content-floors/cmsFloor'
import { findContent } from '@/components/browsing/content-floors/findContent'
import GoodsFloor from '@/components/browsing/content-floors/goodsFloor.vue'
import IconBar from '@/components/browsing/content-floors/iconBar.vue'
import { pageFloors } from '@/components/browsing/content-floors/pageFloors'
import {
  drawnBy,
  prepareFloors,
  nonEmpty,
  withPictures,
  type Prepare,
  type PreparedFloor,
} from '@/components/browsing/content-floors/prepareFloors'

const ZONE_COLOR = '#FF553B'

const floorOf = <Kind extends FloorKind>(floors: CmsFloor[], kind: Kind) =>
  floors.find(({ template_id }) => template_id === kind) as FloorOf<Kind> | undefined

const kinds: Prepare = {
  ...pageFloors,
  new_iconbar({ data, class_icon }) {
    const dataList = nonEmpty(withPictures(data))
    const classIcon = class_icon?.img_url ? { ...class_icon, img_url: changeUrl(class_icon.img_url) } : undefined
    // Fewer than six icons are spread over the whole width.
    const gap = data.length < 6 ? (616 - 60 * data.length) / data.length : 44
    return dataList && drawnBy(IconBar, { dataList, gap, classIcon })
  },
}

/** The class zone of a content page, if it has one. */
function readZone(floors: CmsFloor[]) {
  const list = floorOf(floors, 'new_goodstab_left')
  if (!list?.data?.length) return
  const strip = floorOf(floors, 'goodthing_default')
  return {
    classes: list.data,
    color: list.background_attribute?.bg_color_value || ZONE_COLOR,
    strip: (strip?.data ?? []).map(prepareGoods),
    stripBackground: changeUrl(strip?.background_attribute?.img_url),
  }
}

/** Loads a content page configured by the shop's editors: its floors and its optional class zone. */
export function useContentPage(id: string, { showIntegral = false } = {}) {
  const title = ref('')
  const floors = shallowRef<PreparedFloor[]>([])
  const zone = shallowRef<ReturnType<typeof readZone>>()

  function draw(all: CmsFloor[]) {
    const prepared = prepareFloors(all, kinds)
    floors.value = showIntegral
      ? prepared.map((floor) =>
          floor.component === GoodsFloor ? { ...floor, props: { ...floor.props, showIntegral } } : floor,
        )
      : prepared
  }

  /** Appends the floors of the page that the first goods tab names, and so on for that page, each page once. */
  async function loadTabs(all: CmsFloor[], part = all, shown = [id]) {
    const next = floorOf(part, 'new_goodstab')?.data?.[0]?.special_id
    if (!next || shown.includes(next)) return
    try {
      const tab = await findContent(next)
      const whole = [...all, ...tab.floors]
      title.value = tab.title || title.value
      draw(whole)
      zone.value ??= readZone(whole)
      await loadTabs(whole, tab.floors, [...shown, next])
    } catch (error) {
      // The page's own floors are usable without them.
      ignoreFailure(error)
    }
  }

  async function findOwnContent() {
    if (!id) throw new NotFoundError('缺少必要参数')
    return findContent(id)
  }

  const { status, problem, load } = useLoading(findOwnContent, {
    onLoaded(content) {
      title.value = content.title
      draw(content.floors)
      zone.value = readZone(content.floors)
      void loadTabs(content.floors)
    },
  })

  return { status, problem, title, floors, zone, load }
}
