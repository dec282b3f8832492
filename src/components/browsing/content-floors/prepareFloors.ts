import { markRaw, type Component, type VNodeProps } from 'vue'
import { changeUrl } from '@/common/values/secureAddress'
import type { CmsFloor, FloorKind, FloorOf } from './cmsFloor'

/** The component that renders a floor, and its props. */
interface ReadyFloor {
  component: Component
  props: Record<string, unknown>
}

/** A floor without a component is rendered by the page, through a slot of `content-floors`. */
export type PreparedFloor = { index: number; source: CmsFloor } & Partial<ReadyFloor>

type ComponentClass = abstract new (...args: never[]) => { $props: object }
type PropsOf<C extends ComponentClass> = Omit<InstanceType<C>['$props'], keyof VNodeProps | 'clickLoc' | `on${string}`>

export const drawnBy = <C extends ComponentClass>(component: C, props: PropsOf<C>): ReadyFloor => ({
  component: markRaw(component as unknown as Component),
  props,
})

/** One function for each kind of floor; it returns undefined when the floor has nothing to show. */
export type Prepare = {
  [Kind in FloorKind]?: (floor: FloorOf<Kind>) => ReadyFloor | 'slot' | undefined
}

/**
 * Prepares floors in their order. A floor whose kind is not in the table, or whose data is broken, is left out
 * without affecting the others.
 */
export function prepareFloors(floors: CmsFloor[], table: Prepare): PreparedFloor[] {
  return floors.flatMap((source, index) => {
    try {
      const prepare = table[source.template_id] as ((floor: CmsFloor) => ReadyFloor | 'slot' | undefined) | undefined
      // A floor without items has null for its list.
      const ready = prepare?.({ ...source, data: source.data ?? [] } as CmsFloor)
      if (!ready) return []
      return [{ index, source, ...(ready === 'slot' ? {} : ready) }]
    } catch (error) {
      console.error(`Floor ${index} could not be prepared`, error)
      return []
    }
  })
}

/** Drops items without a picture and upgrades the other addresses to https. */
export const withPictures = <Item extends { img_url: string }>(items: Item[] | null) =>
  (items ?? []).filter((item) => item?.img_url).map((item) => ({ ...item, img_url: changeUrl(item.img_url) }))

/** Undefined for an empty list: a floor without items shows nothing, not even its heading. */
export const nonEmpty = <Item>(items: Item[]) => (items.length ? items : undefined)
