const PICTURES = 'activity/2024/redPacketDilated/'

const pageNames = { Index: '主页', Help: '助力页', Withdraw: '提现页', Rule: '规则页' }
type PageKind = keyof typeof pageNames

/** The red-packet boost runs in three copies, which differ only in this. */
export interface Copy {
  /** What the server calls it. */
  type: 'may' | 'june' | 'november'
  /** In its pages' paths. */
  infix: string
  /** In its pages' names for reports. */
  label: string
  heading: string
  /** Its name in the title of a help link. */
  shareName: string
  colour: string
  /** Below the image root. */
  pictures: string
  period: string
  /** Yuan. */
  topAmount: number
  /** Joining reports whether the member follows the official account. */
  reportsFollowing: boolean
  banners: { newCustomer: string; other: string }
}

const banners = (groupId: number) => ({
  newCustomer: '/pages/newZone/newZonePage?source=pzhb9',
  other: `/pages/packageGroup/pages/groupListPage?id=${groupId}&source=pzhb9`,
})

export const copies = {
  may: {
    type: 'may',
    infix: '',
    label: '520',
    heading: '520膨胀红包',
    shareName: '520膨胀红包',
    colour: '#8029EF',
    pictures: PICTURES,
    period: '活动时间:2024年5月13日00:00:00-5月20日23:59:59',
    topAmount: 520,
    reportsFollowing: false,
    banners: {
      newCustomer: '/pages/newZone/newZonePage',
      other: '/pages/packageGroup/pages/groupListPage?id=7210&source=pzhbtg',
    },
  },
  june: {
    type: 'june',
    infix: '618',
    label: '618',
    heading: '618天天爆红包',
    shareName: '9周年天天爆红包',
    colour: '#7C1BFF',
    pictures: `${PICTURES}20240618/`,
    period: '活动时间:2024年6月1日00:00---6月30日23:59',
    topAmount: 1111,
    reportsFollowing: true,
    banners: banners(7210),
  },
  november: {
    type: 'november',
    infix: '11',
    label: '11',
    heading: '双11天天爆红包',
    shareName: '双11天天爆红包',
    colour: '#7C1BFF',
    pictures: `${PICTURES}20241111/`,
    period: '活动时间：2024年10月29日00:00----11月30日23：59',
    topAmount: 1111,
    reportsFollowing: true,
    banners: banners(5264),
  },
} satisfies Record<Copy['type'], Copy>

export const pathOf = ({ infix }: Copy, kind: PageKind) =>
  `/pages/packageRedPacketDilated/pages/redPacketDilated${infix}${kind}`

/** The copy that a page belongs to, and the page's name for reports. */
export function pageAt(route: string) {
  const [, infix, kind] = /Dilated(\d*)(\w+)$/.exec(route)!
  const copy: Copy = Object.values(copies).find((one) => one.infix === infix)!
  return { copy, name: `${copy.label}红包膨胀${pageNames[kind as PageKind]}` }
}
