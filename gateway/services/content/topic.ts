/*
 * Answers for editorial topics and for zones from fixed tables, looked up by configId, with a
 * refusal for an unknown one. The sections of the zones are built from category and maker names
 * while the module loads; the category ids of a topic are looked up at each call. A separate GET
 * call returns one fixed banner.
 */
import type { ZoneSection } from '../../../src/pages/cms/calls'
import { findCategory } from '../../data/categories'
import { makers } from '../../data/makers'
import { memberOf, ok, Refusal, via, type Answers } from '../../kit'

/** Editorial topics: title, categories, colour. */
const topics: Record<string, [activityName: string, categories: string[], activityStyle: string]> = {
  1: ['换季护肤', ['洁面', '精华', '面霜'], '0'],
  2: ['早餐时间', ['咖啡', '茶', '蜂蜜', '坚果'], '1'],
}

/**
 * Turns category names into ids joined by commas, and a picture such as hair into
 * banner/section-hair.webp. Each name must exist in the category table: one without a match throws
 * on reading its id, which for a zone stops the module from loading.
 */
const categoryPart = (hwadingTitle: string, subTitle: string, categories: string[], picture = '') => ({
  relationType: 2,
  categoriesId: categories.map((name) => findCategory(name)!.id).join(),
  hwadingTitle,
  subTitle,
  imageUrl: picture && `banner/section-${picture}.webp`,
})

/**
 * The name must match a maker exactly. An unmatched one fails at the destructuring, also during
 * loading.
 */
const brandPart = (name: string) => {
  const { id, country } = makers.find((maker) => maker.name === name)!
  return { relationType: 1, brandId: id, hwadingTitle: name, subTitle: country, imageUrl: '' }
}

/** Zones of the life supermarket and of the brands. */
const zones: Record<string, { activityName: string; detail: ZoneSection[] }> = {
  1: {
    activityName: '生活小超市',
    detail: [
      categoryPart('洗护清洁', '每天都用得上', ['洗护清洁', '口腔护理'], 'hair'),
      categoryPart('早餐时间', '咖啡与茶', ['冲饮'], 'coffee'),
      brandPart('禾小栖'),
      categoryPart('香薰眼罩', '睡个好觉', ['香薰', '眼罩'], 'candle'),
    ],
  },
  2: { activityName: '大牌集合', detail: ['薇茉岚', '咲依里', '诺瀚森', '维涅栖'].map(brandPart) },
}

const answers: Answers = {
  'MARKETINGTK/prt/group/classify/v1/getByConfigId'(call) {
    memberOf(call)
    const topic = topics[call.fields.configId]
    if (!topic) throw new Refusal('专题不存在')
    const [activityName, categories, activityStyle] = topic
    // Unlike in the zones, a topic's category name without a match would show up only here, when
    // that topic is asked for.
    return ok({ activityName, categoryIds: categories.map((name) => findCategory(name)!.id).join(), activityStyle })
  },

  'MARKETINGTK/prt/life/zone/v1/getByConfigId'({ fields }) {
    const zone = zones[fields.configId]
    if (!zone) throw new Refusal('专区不存在')
    return ok(zone)
  },

  ...via('GET', {
    'RODUvo/yx/api/page/getMainActivitys': ({ origin }) => ({
      ...ok(null),
      data: [{ main_ad_image: `${origin}/pic/banner/life-text.webp`, alias: 'newdouble113437' }],
    }),
  }),
}

export default answers
