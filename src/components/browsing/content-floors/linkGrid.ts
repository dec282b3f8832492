import type { FloorKind, FloorOf, LinkItem } from './cmsFloor'
import LinkGrid from './linkGrid.vue'
import { drawnBy, nonEmpty, withPictures } from './prepareFloors'

/** Prepares a floor of linked pictures, four to a row. */
export const linkGrid =
  <Kind extends FloorKind>(kind: Kind, hasNames: boolean) =>
  ({ title, data }: FloorOf<Kind>) => {
    const dataList = nonEmpty(withPictures(data as LinkItem[]))
    return dataList && drawnBy(LinkGrid, { dataList, title: hasNames ? '' : title, hasNames, kind })
  }
