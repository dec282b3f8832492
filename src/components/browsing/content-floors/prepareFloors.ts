import { markRaw, type Component, type VNodeProps } from 'vue'
import { changeUrl } from '@/common/base/formatString'
import type { CmsFloor, FloorKind, FloorOf } from './cmsFloor'

/** A floor that is ready: what draws it and with which properties. */
export interface ReadyFloor {
  component: Component
  props: Record<string, unknown>
}

/** The page draws a floor without a component itself. */
export type PreparedFloor = { index: number; source: CmsFloor } & Partial<ReadyFloor>

type Drawable = abstract new (...given: never[]) => { $props: object }
type Given<C extends Drawable> = Omit<InstanceType<C>['$props'], keyof VNodeProps | 'clickLoc' | `on${string}`>

export const drawnBy = <C extends Drawable>(component: C, props: Given<C>): ReadyFloor => ({
  component: markRaw(component as unknown as Component),
  props,
})

/** Nothing is drawn of a floor that has nothing to show. */
export type Prepare = {
  [Kind in FloorKind]?: (floor: FloorOf<Kind>) => ReadyFloor | 'by page' | undefined
}

/**
 * Floors in their order. Those of a kind that the table lacks are left out, and so is one whose data is broken:
 * the others stand all the same.
 */
export function prepareFloors(floors: CmsFloor[], table: Prepare): PreparedFloor[] {
  return floors.flatMap((source, index) => {
    try {
      const prepare = table[source.template_id] as ((floor: CmsFloor) => ReadyFloor | 'by page' | undefined) | undefined
      // A floor without items has null for its list.
      const ready = prepare?.({ ...source, data: source.data ?? [] } as CmsFloor)
      if (!ready) return []
      return [{ index, source, ...(ready === 'by page' ? {} : ready) }]
    } catch (error) {
      console.error(`Floor ${index} could not be prepared`, error)
      return []
    }
  })
}

/** Pictures by https, and only those that there are. */
export const withPictures = <Item extends { img_url: string }>(items: Item[] | null) =>
  (items ?? []).filter((item) => item?.img_url).map((item) => ({ ...item, img_url: changeUrl(item.img_url) }))

/** Without its items a floor shows nothing, not even its heading. */
export const some = <Item>(items: Item[]) => (items.length ? items : undefined)
