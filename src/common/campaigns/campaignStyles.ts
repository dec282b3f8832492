import { listOf } from '@/common/values/listOf'
import { parseJson } from '@/common/values/parseJson'
import { serverStyle, styleRules } from '@/common/values/serverStyles'

/** The web page is 10 rem wide. */
const RPX_PER_REM = 75

type Members = Record<string, unknown>

const isRecord = (value: unknown): value is Members => typeof value === 'object' && value !== null
const styleOf = (value: unknown) => (typeof value === 'string' ? serverStyle(value) : '')

/** Typed by hand: a campaign with a slip in its styles is shown without them. */
function readMembers(json: string | null | undefined): Members {
  const members = parseJson(json)
  return isRecord(members) ? members : {}
}

/** `bk_recommend` may hold the three styles of the first recommended list; members beside it win. */
function flatten({ bk_recommend, ...members }: Members): Members {
  const given = Object.entries(members).filter(([, value]) => value)
  return { ...(isRecord(bk_recommend) ? bk_recommend : { bk_recommend }), ...Object.fromEntries(given) }
}

function readSheet(sheet: string | null | undefined) {
  const rules = styleRules(sheet)
  const named = (part: string) => rules.filter(({ selector }) => selector.includes(part))
  const sideWidth = /^([\d.]+)rem/.exec(named('side_nav').findLast(({ values }) => values.width)?.values.width ?? '')
  return {
    box: named('box')[0]?.style ?? '',
    sideNav: sideWidth ? serverStyle(`width:${Number(sideWidth[1]) * RPX_PER_REM}rpx;`) : '',
    fourPictureLists: named('.tunhuo_list3:nth-child').flatMap(({ values }) => {
      const background = values.background ?? values['background-color']
      return background ? serverStyle(`background:${background};`) : []
    }),
  }
}

/** A campaign's style texts, ready for `:style`. Those made for this client win over the web page's style sheet. */
export function readCampaignStyles(page: { style?: string | null; uniapp_style?: string | null }) {
  const sheet = readSheet(page.style)
  const members = flatten(readMembers(page.uniapp_style))
  const fourPictureLists = listOf(members.tunhuo_list3_dd_style as unknown[]).map(styleOf)
  return {
    /** For the whole page, with its background. */
    box: styleOf(members.box) || sheet.box,
    sideNav: sheet.sideNav + styleOf(members.side_nav),
    /** One for each entry of the block "tunhuo_title4_four". */
    fourPictureLists: fourPictureLists.length ? fourPictureLists : sheet.fourPictureLists,
    /** Any other style by its name in the configuration, such as "coupon_t1". */
    named: (name = '') => styleOf(members[name]),
  }
}

export type CampaignStyles = ReturnType<typeof readCampaignStyles>
