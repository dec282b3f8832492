import { describeFailure, NotFoundError } from '@/common/page/loadState'
import { failedWith } from '@/common/server/request'

export const GOODS_NOT_FOUND = '未找到商品，商品不存在或已下架'

/** `describeFailure` for a product page. The server has no code for an unknown product, only this message. */
export function describeGoodsFailure(error: unknown) {
  const isUnknown = failedWith(error, 'refused') && error.message.includes('未找到商品')
  return describeFailure(isUnknown ? new NotFoundError(GOODS_NOT_FOUND) : error, '商品信息加载失败,请稍后再试！')
}
