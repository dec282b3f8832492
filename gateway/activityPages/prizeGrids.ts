import type { GridPage } from '../../src/pages/packageActivity/grid/calls'
import { BLANK_CELL, DAILY_CAP, gridChances, grids } from '../model/campaigns/prizeGrids'
import { activityBasics, type ActivityPages } from '../model/content/activityPages'
import { memberByOpenId } from '../model/member/members'

const RULES = [
  '每人每天有1次抽奖机会。',
  `每位好友助力可再得1次，每天最多抽${DAILY_CAP}次。`,
  '福豆和余额在中奖后直接到账。',
  '实物奖品请在中奖记录中领取，运费自理。',
]

const pages: ActivityPages = {}
for (const [alias, { title, days }] of Object.entries(grids)) {
  pages[alias] = (call): GridPage => {
    const { left, used } = gridChances(call.shop, memberByOpenId(call.shop, call.fields.openId), alias)
    return {
      ...activityBasics(call, title, days),
      share_desc: '我正在参加幸运大抽奖！帮我助力一下吧！你也可以抽奖哦！',
      luck_num: left,
      luckdraw_type: 1,
      luckdraw_totalNums: String(DAILY_CAP),
      usedNum: String(used),
      no_luckdraw_index: String(BLANK_CELL),
      luck_rule: RULES.map((rule, place) => `<p>${place + 1}. ${rule}</p>`).join(''),
      header: `${call.origin}/pic/banner/prize-grid.webp`,
    }
  }
}

export default pages
