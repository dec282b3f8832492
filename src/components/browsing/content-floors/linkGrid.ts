import type { FloorKind, FloorOf, LinkItem } from './cmsFloor'
import LinkGrid from './linkGrid.vue'
import { drawnBy, some, withPictures } from './prepareFloors'

/** Prepares floors of pictures that stand four a row. */
export const linkGrid =
  <Kind extends FloorKind>(kind: Kind, hasNames: boolean) =>
  ({ title, data }: FloorOf<Kind>) => {
    const dataList = some(withPictures(data as LinkItem[]))
    return dataList && drawnBy(LinkGrid, { dataList, title: hasNames ? '' : title, hasNames, kind })
  }
