/*
 * Turns the report into the text of the first seven slides, each paired with a scene. A line is
 * written as a tagged template, which splits it into plain words and highlighted figures. Small
 * helpers build dates and product names the same way or change a line's look.
 */
import type { Report, ReportDate } from './report'
import type { SceneName } from './scenes'

/** Words, with a highlighted figure between each two of them. */
export interface Line {
  /**
   * One longer than `figures` when made from a template: `共消费${'88'}元` gives the words 共消费 and 元
   * around the figure 88.
   */
  words: readonly string[]
  figures: string[]
  /** The name of a product, a minor one, or the start of a new paragraph. */
  look?: 'name' | 'minor' | 'apart'
}

/**
 * Serves as a template tag and as a plain function, since a tag receives the fixed texts first and
 * the values after them.
 */
const line = (words: readonly string[], ...figures: string[]): Line => ({ words, figures })
/**
 * The words begin with an empty string because the line starts with a figure. A missing date still
 * shows 年, 月 and 日.
 */
const date = ({ year, month, day }: ReportDate) => line`${year}年${month}月${day}日`
/**
 * The title is the figure here, between two empty words, and so is highlighted.
 */
const name = (title: string): Line => ({ ...line`${title}`, look: 'name' })
/**
 * Here the title is the only word, without a figure, and so is not highlighted.
 */
const minor = (title: string): Line => ({ ...line([title]), look: 'minor' })
const apart = (first: Line): Line => ({ ...first, look: 'apart' })

/** The first seven slides. */
export const storyOf = (report: Report): { scene: SceneName; lines: Line[] }[] => [
  {
    scene: 'dawn',
    lines: [line`感谢${'8'}年相伴`, line`这里有一份属于你的`, line`美好独家记忆`, line`请查收`],
  },
  {
    scene: 'terraces',
    lines: [
      line`不知不觉`,
      line`我们已经相伴了${report.days}天`,
      date(report.joinedOn),
      apart(line`你出现在我的世界`),
      line`遇见你很幸运`,
    ],
  },
  {
    scene: 'blossoms',
    lines: [
      date(report.firstOrderOn),
      line`你在栖町`,
      line`下单的第一件商品是`,
      name(report.firstGoods),
      apart(line`一定是它独特的气质吸引你`),
      line`你还记得它吗?`,
    ],
  },
  {
    scene: 'sea',
    lines: [
      line`这些年`,
      line`你一共买过${report.orderCount}单`,
      line`共消费${report.spent}元`,
      line`超过了全国${`${report.rank}%`}的用户`,
      apart(line`我们每一次的奔赴`),
      line`只为把全世界的美好带到你面前`,
    ],
  },
  {
    scene: 'city',
    lines: [
      line`你还记得这个时刻吗？`,
      date(report.dearestOrderOn),
      line`这一天`,
      line`你在禾岚栖町下单了最贵的东西`,
      apart(line`幸福就是想买啥就买啥`),
      line`人生很短 记得取悦自己`,
    ],
  },
  {
    scene: 'street',
    lines: [
      line`你的最爱是`,
      name(report.favourite),
      line`陪伴至今一共购买了${report.favouriteCount}次`,
      line`你一定对TA情有独钟`,
      apart(line`除了TA 你还买过`),
      ...report.alsoBought.map(minor),
    ],
  },
  {
    scene: 'fireworks',
    lines: [
      line`感恩8年来`,
      line`和我们结下了美妙缘分，一起奔跑的你`,
      line`未来还请继续指教`,
      apart(line`希望下一个 8 年`),
      line`我们仍然能继续一路同行`,
    ],
  },
]
