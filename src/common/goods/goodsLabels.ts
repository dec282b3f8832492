import { serverNow } from '@/common/storage/localStore'
import { DAY, readTime } from '@/common/values/clock'
import { pictureAt } from '@/common/values/pictureSize'
import { settings } from '@settings'

/** The fields of a listed product that its labels are read from. */
interface LabelledGoods {
  salesCount?: number | null
  thirtyDaySalesCount?: number | null
  sevenDaySalesCount?: number | null
  tagName?: string | null
  activityType?: string | null
  deliveryPlace?: string | null
  updateAt?: string | null
  canUseConpon?: number | string | null
  mergeWarehoseId?: string | null
  isStrictSelection?: string | null
  /** Percentage that the shopping card may pay. */
  balanceRatio?: number | string | null
}

const activityLabels: Record<string, string> = { LABEL: '限时立减', PRODUCT: '满减', DISCOUNT: '满折' }

function salesLabel({ salesCount, thirtyDaySalesCount, sevenDaySalesCount }: LabelledGoods) {
  if (salesCount === null || salesCount === undefined) return
  if (salesCount > 5000) return '平台爆品'
  if (salesCount > 800) return '人气商品'
  if (salesCount > 100) return '热销商品'
  if ((thirtyDaySalesCount ?? 0) > 50) return '本月爆品'
  if ((sevenDaySalesCount ?? 0) > 10) return '本周爆品'
}

/** The labels below a product's title, the most important first. */
export function addCommodityLabel(goods: LabelledGoods) {
  const { activityType, deliveryPlace, updateAt } = goods
  const labels = [
    salesLabel(goods),
    goods.tagName || activityLabels[activityType ?? ''],
    deliveryPlace !== 'null' && deliveryPlace,
    updateAt && serverNow() - readTime(updateAt) < 30 * DAY && '新品',
    String(goods.canUseConpon) === '1' && activityType !== 'LABEL' && '可用券',
    goods.mergeWarehoseId === settings.jdMergeWarehouseId && '京东物流',
  ].filter((label) => typeof label === 'string' && label !== '') as string[]

  if (goods.isStrictSelection === 'Y' && !labels.includes('限时立减')) labels.splice(1, 0, '大牌精选')
  const ratio = String(goods.balanceRatio ?? '')
  if (ratio && ratio !== '0') labels.splice(1, 0, ratio === '100' ? '购物卡支付' : '部份支持购物卡支付')
  return labels
}

/** Copies of listed products with their labels and full picture address. @public Offered; no page needs it at present. */
export const changeCommodityList = <Goods extends LabelledGoods & { picUrl: string }>(list: Goods[]) =>
  list.map((goods) => ({
    ...goods,
    labelArray: addCommodityLabel(goods),
    img_url: pictureAt(goods.picUrl),
  }))
