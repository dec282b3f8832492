import { ref, shallowRef } from 'vue'
import { changeUrl } from '@/common/formatString'
import { prepareGoods } from '@/common/goods'
import { failureText, request } from '@/common/request'
import type { CmsFloor, FloorKind, FloorOf } from '@/components/content-floors/cmsFloor'
import { pageFloors } from '@/components/content-floors/pageFloors'
import { prepareFloors, type PreparedFloor } from '@/components/content-floors/prepareFloors'

const ZONE_COLOR = '#FF553B'

const findContent = (id: string) => request.LumoRequest('DEDEDI/api/cms/index', { id })

const floorOf = <Kind extends FloorKind>(floors: CmsFloor[], kind: Kind) =>
  floors.find(({ template_id }) => template_id === kind) as FloorOf<Kind> | undefined

/** A zone of classes, where the content page has one. */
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

/** A page that the shop's editors put together: its floors and, where it has one, its zone of classes. */
export function useContentPage(id: string) {
  const status = ref<'loading' | 'ready' | 'failed'>('loading')
  const problem = ref('')
  const title = ref('')
  const floors = shallowRef<PreparedFloor[]>([])
  const zone = shallowRef<ReturnType<typeof readZone>>()

  /** Goods of the first tab follow below the page's own floors. */
  async function loadFirstTab(own: CmsFloor[]) {
    const first = floorOf(own, 'new_goodstab')?.data?.[0]
    if (!first) return
    try {
      const { data } = await findContent(first.special_id)
      floors.value = prepareFloors([...own, ...(data ?? [])], pageFloors)
    } catch {
      // The page is whole without them.
    }
  }

  async function load() {
    status.value = 'loading'
    try {
      const { page_title, data } = await findContent(id)
      const own = data ?? []
      title.value = page_title
      floors.value = prepareFloors(own, pageFloors)
      zone.value = readZone(own)
      status.value = 'ready'
      void loadFirstTab(own)
    } catch (error) {
      problem.value = failureText(error)
      status.value = 'failed'
    }
  }

  return { status, problem, title, floors, zone, load }
}
