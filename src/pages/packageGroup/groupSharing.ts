import { pictureAt } from '@/common/values/pictureSize'
import { toFixed } from '@/common/values/prices'
import { settings } from '@settings'
import type { GroupSkuRecord } from './calls'
import type { GroupSingle } from './join/calls'

type SharedItem = Pick<GroupSkuRecord, 'productTitle' | 'productImg' | 'price'>

/** What the share card and the poster show of an item or a group. */
export const paintingOf = ({ productTitle, productImg, price }: SharedItem, joins: number) => ({
  goodsImage: pictureAt(productImg),
  storeName: `[${joins}人团]${productTitle}`,
  salesPrice: toFixed(Number(price), 2),
})

export const shipsFromJd = (single?: GroupSingle | null) => single?.storehouseId === settings.jdStorehouseId
