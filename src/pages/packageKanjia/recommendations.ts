import type { ShownItem } from '@/common/goods/goods'
import { findHotGoods, mixGoods, type ChosenItem } from '@/common/goods/mixGoods'
import { ignoreFailure } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import { findChosenItems } from '@/components/browsing/content-floors/findContent'

const EDITORS_CHOICE = '1002'

/**
 * Adds a member's hot goods and the editors' choice to the recommendations; either may fail unnoticed. What comes late
 * is left out: it would move the products that the shopper already sees.
 */
export async function withExtras(found: ShownItem[]) {
  let hot: ShownItem[] = []
  let chosen: ChosenItem[] = []
  const loadHot = async () => isLogin() && (hot = await findHotGoods())
  const loadChosen = async () => (chosen = await findChosenItems(EDITORS_CHOICE))
  await waitAtMost(SIDE_CALL_WAIT, Promise.all([loadHot().catch(ignoreFailure), loadChosen().catch(ignoreFailure)]))
  return mixGoods(found, hot, chosen)
}
