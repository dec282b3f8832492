import { writeQuery, type Query } from '@/host'
import type { GroupOrder } from './calls'

/** The page of an order's group; a private squad has a page of its own. */
export function groupAddress(
  { groupItemSkuId, groupId, groupConfigObject }: Pick<GroupOrder, 'groupItemSkuId' | 'groupId' | 'groupConfigObject'>,
  query: Query = {},
) {
  const page = groupConfigObject?.initiatorGuiderMobile ? 'privateGroupDetailPage' : 'groupDetailPage'
  return `/pages/packageGroup/pages/${page}?${writeQuery({ ...query, groupItemSkuId, groupId })}`
}
