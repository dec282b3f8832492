import type { ShownItem } from '@/common/goods/goods'
import { findHotGoods, mixGoods } from '@/common/goods/mixGoods'
import { ignoreFailure } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { findChosenItems } from '@/components/browsing/content-floors/findContent'

const EDITORS_CHOICE = '1002'

/** Adds a member's hot goods and the editors' choice to the recommendations; either may fail unnoticed. */
export async function withExtras(found: ShownItem[]) {
  const [hot = [], chosen = []] = await Promise.all([
    isLogin() ? findHotGoods().catch(ignoreFailure) : [],
    findChosenItems(EDITORS_CHOICE).catch(ignoreFailure),
  ])
  return mixGoods(found, hot, chosen)
}
