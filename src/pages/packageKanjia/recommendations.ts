import { shallowReactive } from 'vue'
import { entryId, type ShownItem } from '@/common/goods/goods'
import { findHotGoods, mixGoods, type ChosenItem } from '@/common/goods/mixGoods'
import { ignoreFailure } from '@/common/server/request'
import { isLogin } from '@/common/server/session'
import { SIDE_CALL_WAIT, waitAtMost } from '@/common/waiting/waitAtMost'
import { findChosenItems } from '@/components/browsing/content-floors/findContent'

const EDITORS_CHOICE = '1002'

/**
 * Adds a member's hot goods and the editors' choice to the recommendations; either may fail unnoticed. What comes late
 * is appended to the returned list: in its usual place it would move the products that the shopper already sees.
 */
export async function withExtras(found: ShownItem[]) {
  let hot: ShownItem[] = []
  let chosen: ChosenItem[] = []
  const loadHot = async () => isLogin() && (hot = await findHotGoods())
  const loadChosen = async () => (chosen = await findChosenItems(EDITORS_CHOICE))
  const extras = [loadHot(), loadChosen()].map((extra) => extra.catch(ignoreFailure))
  const isComplete = await waitAtMost(SIDE_CALL_WAIT, Promise.all(extras))
  const goods = shallowReactive(mixGoods(found, hot, chosen))

  function append() {
    const present = new Set(goods.map(entryId))
    goods.push(...mixGoods([], hot, chosen).filter((item) => !present.has(entryId(item))))
  }
  if (!isComplete) for (const extra of extras) void extra.then(append)
  return goods
}
