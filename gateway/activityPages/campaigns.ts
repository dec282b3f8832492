import type { CampaignPage } from '../../src/common/campaigns/campaignPage'
import type { Call } from '../kit'
import { activityBasics, type ActivityDays, type ActivityPages } from '../model/content/activityPages'
import * as layouts from '../model/content/campaignBlocks'
import { block, campaignEntries } from '../model/content/campaignEntries'

/** Title and background by header picture; the picture's lower edge has that colour. */
const themes = {
  life: ['品质生活节', '#D91E2E'],
  beauty: ['全球美妆周', '#6410D6'],
  beans: ['福豆加码日', '#C2410C'],
  packet: ['红包狂欢会场', '#C81E4B'],
  friends: ['老友回馈季', '#0A6B48'],
  member: ['会员福利日', '#1F4FBF'],
} as const

interface Plan {
  theme: keyof typeof themes
  layout: layouts.Layout
  days?: ActivityDays
  uniapp_style?: string
}

const friends: Plan = { theme: 'friends', layout: layouts.shortSale('茶 蜂蜜 香薰 橄榄油') }
const member: Plan = { theme: 'member', layout: layouts.shortSale('鱼油 手表 手提包 淡香水') }

/** By page id. Other pages and old links name all but the last. */
const plans: Record<string, Plan> = {
  113437: { theme: 'life', layout: layouts.lifeFestival },
  112911: {
    theme: 'beauty',
    layout: layouts.beautyWeek,
    uniapp_style: JSON.stringify({
      box: 'background:#6410D6;',
      bk_recommend: { bk_recommend: 'margin-top:12rpx;', bk_list1: 'row-gap:20rpx;' },
      tunhuo_list3_dd_style: ['background:#F7E4A0;', 'background:#DCCDFB;'],
    }),
  },
  112958: { theme: 'beans', layout: layouts.beanDay },
  112973: { theme: 'packet', layout: layouts.shortSale('面膜 香水 益智玩具 巧克力') },
  112984: { theme: 'packet', layout: layouts.liveSale },
  112789: member,
  112849: { ...member, days: [2, 9] },
  112888: { theme: 'member', layout: layouts.cardGoods },
  113689: { ...friends, days: [-30, -20] },
  113697: friends,
  113818: friends,
  113819: friends,
  110404: { theme: 'member', layout: layouts.brokenSale, uniapp_style: '{"box":"background:#1F4FBF;",' },
}

function describe(call: Pick<Call, 'shop' | 'origin'>, plan: Plan): CampaignPage {
  const { theme, layout, days = [-2, 6], uniapp_style = '' } = plan
  const [title, background] = themes[theme]
  const entries = campaignEntries(call)
  return {
    ...activityBasics(call, title, days),
    share_img: entries.art(`header-${theme}`),
    style: `.box {\n  background: ${background};\n}\n.side_nav {\n  width: 1.2rem;\n}`,
    uniapp_style,
    list: [block('header', entries.picture(`header-${theme}`, title)), ...layout(entries)],
  }
}

const pages: ActivityPages = {}
for (const [id, plan] of Object.entries(plans)) pages[`newdouble${id}`] = (call) => describe(call, plan)

export default pages
