import { ref, shallowRef } from 'vue'
import { prepareGoods } from '@/common/goods/goods'
import { useLoading } from '@/common/page/loading'
import { NotFoundError } from '@/common/page/loadState'
import { ignoreFailure } from '@/common/server/request'
import { listOf } from '@/common/values/listOf'
import { changeUrl } from '@/common/values/secureAddress'
import { newestOnly } from '@/common/waiting/newestOnly'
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
import { idle } from '@/host'

const ZONE_COLOR = '#FF553B'
const FLOORS_AT_ONCE = 5

/** The first floor of its kind that has items. */
const floorOf = <Kind extends FloorKind>(floors: CmsFloor[], kind: Kind) =>
  floors.find(({ template_id, data }) => template_id === kind && listOf(data as unknown[]).length) as
    FloorOf<Kind> | undefined

const kinds: Prepare = {
  ...pageFloors(),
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
  if (!list) return
  const strip = floorOf(floors, 'goodthing_default')
  return {
    classes: list.data.filter(Boolean),
    color: list.background_attribute?.bg_color_value || ZONE_COLOR,
    strip: listOf(strip?.data).filter(Boolean).map(prepareGoods),
    stripBackground: changeUrl(strip?.background_attribute?.img_url),
  }
}

interface Content {
  title: string
  floors: CmsFloor[]
  /** The content pages that its floors come from. */
  ids: string[]
}

/** The first page that a goods tab names and that isn't part of the content yet. */
const nextPage = ({ floors, ids }: Content) =>
  floors
    .filter((floor) => floor.template_id === 'new_goodstab')
    .map(({ data }) => String(listOf(data)[0]?.special_id ?? ''))
    .find((id) => id && !ids.includes(id))

async function append(content: Content, id: string): Promise<Content> {
  const { title, floors } = await findContent(id)
  return { title: title || content.title, floors: [...content.floors, ...floors], ids: [...content.ids, id] }
}

/** Loads a content page configured by the shop's editors: its floors and its optional class zone. */
export function useContentPage(id: string, { showIntegral = false } = {}) {
  const title = ref('')
  const floors = shallowRef<PreparedFloor[]>([])
  const zone = shallowRef<ReturnType<typeof readZone>>()
  const startDrawing = newestOnly()

  const prepare = (content: Content) =>
    prepareFloors(content.floors, kinds).map((floor) =>
      showIntegral && floor.component === GoodsFloor ? { ...floor, props: { ...floor.props, showIntegral } } : floor,
    )

  /** A few floors at a time, so that a slow phone shows the first ones of a long page at once. */
  async function addFloors(all: PreparedFloor[]) {
    const isNewest = startDrawing()
    while (isNewest()) {
      floors.value = all.slice(0, floors.value.length + FLOORS_AT_ONCE)
      if (floors.value.length === all.length) return
      await idle()
    }
  }

  function draw(content: Content) {
    title.value = content.title
    zone.value ??= readZone(content.floors)
    void addFloors(prepare(content))
  }

  async function find() {
    if (!id) throw new NotFoundError('缺少必要参数')
    let content = await append({ title: '', floors: [], ids: [] }, id)
    let next = nextPage(content)
    // A page may consist of goods tabs alone.
    while (next && !prepare(content).length && !readZone(content.floors)) {
      content = await append(content, next)
      next = nextPage(content)
    }
    return content
  }

  /** Appends the floors of the pages that the goods tabs name, and so on for those pages. */
  async function appendTabs(content: Content) {
    const next = nextPage(content)
    if (!next) return
    try {
      const longer = await append(content, next)
      draw(longer)
      await appendTabs(longer)
    } catch (error) {
      // What is shown is usable without the rest.
      ignoreFailure(error)
    }
  }

  const { status, problem, load } = useLoading(find, {
    onLoaded(content) {
      draw(content)
      void appendTabs(content)
    },
  })

  return { status, problem, title, floors, zone, load }
}
