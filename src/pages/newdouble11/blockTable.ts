/*
 * Maps each block key of a campaign page to a rule: `accepts` decides whether a configured block
 * counts, `draw` turns it into a VNode. `readBlocks` drops a block whose key has no row or whose
 * rule refuses it; `viewsOf` then calls `draw` with the block's index as `clickLoc`. Plain
 * pictures, headings and claims come from the factories in `blockRows`, while other rows hand
 * their entries to a component. A row can also look at the other accepted blocks, so adding or
 * removing one block can change another: `hot_makeup` has a menu only if a `hot_title` stands
 * before it.
 */
import { defineAsyncComponent, h } from 'vue'
import { banner, claims, drawClaims, drawPictures, hasPicture, list, onlyFirst, pictures, title } from './blockRows'
import type { BlockRow } from './blockRows'
import { claimBeans, claimCoupon, claimFixedCoupon, openAsMember } from './claims'
import BackButton from './component/back-button.vue'
import CategorySection from './component/category-section.vue'
import CountDown from './component/countDown.vue'
import FameBkSwiper from './component/fameBkSwiper.vue'
import FeaturedGoods from './component/featured-goods.vue'
import FlashDouble from './component/flashDouble.vue'
import FlipTiles from './component/flip-tiles.vue'
import FlipTwoDim from './component/flipTwoDim.vue'
import HotMakeupContent from './component/hotMakeupContent.vue'
import PictureBands from './component/picture-bands.vue'
import TunhouList3 from './component/tunhouList3.vue'
import TunhuoDouble from './component/tunhuoDouble.vue'
import { firstEntry, has, typedText } from './entries'

/**
 * Its module is requested when a side rail is first rendered, so a campaign without `cebian_data`
 * doesn't wait for it.
 */
const SideRail = defineAsyncComponent(() => import('./component/side-rail.vue'))

/**
 * For blocks that count even without entries. Their `draw` can't rely on `first`, which is then
 * undefined in spite of its type.
 */
const always = () => true

/**
 * `as const` keeps `columns` a literal when these layouts are spread into a row's options; it
 * would widen to number or string otherwise.
 */
const wide = { columns: 1, height: 280 } as const
const halves = { columns: 2, height: 400 } as const
/**
 * With `tracksIndex` the third picture of a `tg_five` block at index 4 reports `4-2,tg_five`;
 * without it, each picture there would report `4-0,tg_five`.
 */
const fives = { columns: 'two and three', height: 400, tracksIndex: true } as const

/**
 * How each key of a campaign's configuration is read and drawn. Heights are in rpx: the server sends no picture sizes,
 * so a picture holds the usual height of its kind until it has loaded.
 */
const rows: Record<string, BlockRow> = {
  header: banner(620),
  header_nav: banner(150),
  clock: {
    // An end of "0" means none.
    accepts: (_, { start_date, end_date }) => [start_date, end_date].every((date) => typedText(date).length > 6),
    // The dates belong to the page, so a clock block needs no entries. They are passed on as
    // configured, and may be strings or numbers: `accepts` converts them only to measure their
    // length.
    draw: (_, { page }) => h(CountDown, { start: page.start_date, end: page.end_date }),
  },

  coupon_title2: title('coupon_style'),
  coupon_t1_one: list((block, campaign) =>
    Number(block.first.configured.order) === 999
      ? drawClaims(block, campaign, { height: 170, style: 'coupon_t1', claim: claimFixedCoupon })
      : drawPictures(onlyFirst(block), campaign, { height: 170, style: 'coupon_t1' }),
  ),
  coupon_t2_two: pictures({
    columns: 2,
    height: 160,
    style: 'coupon_t2',
    tracksIndex: true,
    trackedAs: 'tunhuo_data2',
    open: openAsMember,
  }),
  new_coupon_title: title(),
  new_coupon_t1_one: claims({ height: 170, style: 'coupon_t1', claim: claimCoupon }),
  new_coupon_t1_two: claims({ columns: 2, height: 160, claim: claimCoupon }),
  new_coupon_t1_three: claims({ columns: 3, height: 240, claim: claimCoupon }),
  fudou_title: title(),
  fudou_content: claims({ height: 220, claim: claimBeans }),

  c_bit_title: title(),
  c_bit_content: list(({ entries, clickLoc }) => h(PictureBands, { entries, clickLoc })),
  boutique_flip_title: title(),
  boutique_flip_content: list(({ first }) => h(FlipTiles, { entry: first })),
  fame_bk_title: title(),
  fame_bk: list(({ entries, clickLoc }) => h(FameBkSwiper, { entries, clickLoc })),
  ms: { accepts: hasPicture, draw: ({ first, clickLoc }) => h(FlashDouble, { entry: first, clickLoc }) },

  hiplay_title: title('happy_style'),
  hiplay_one: pictures({ ...wide, style: 'happy_list1' }),
  hiplay_two: pictures({ columns: 2, height: 160, style: 'happy_list2' }),
  bk1_title: title('bk1_style'),
  bk1: pictures({ ...wide, itemStyle: 'bk1_list' }),
  bk_recommend: title('bk_recommend'),
  bk_list1: pictures({ ...wide, style: 'bk_list1', itemStyle: 'bk_list1_a' }),
  bk_recommend2: title('bk_recommend2'),
  bk_list2: pictures({ ...halves, style: 'bk_list2', itemStyle: 'bk_list2_a' }),
  bk_recommend3: title('bk_recommend3'),
  bk_list3: pictures({ ...halves, style: 'bk_list3', itemStyle: 'bk_list3_a' }),
  bk_recommend4: title('bk_recommend4'),
  bk_list4: pictures({ ...halves, style: 'bk_list4', itemStyle: 'bk_list4_a' }),
  tg_title2: title(),
  tg_five: pictures(fives),
  gou_title: title(),
  gou_list5: pictures(fives),
  brandth_title: title(),
  brandth_list3: pictures({ columns: 3, height: 300, tracksIndex: true }),
  discount_title: title('discount_style'),
  discount_list3: pictures({ ...halves, style: 'discount_list3', tracksIndex: true }),
  tunhuo_title4: title('tunhuo4_style'),
  tunhuo_title4_four: list(({ entries }, { styles }) =>
    h(TunhouList3, { entries, rowStyles: styles.fourPictureLists, style: styles.named('tunhuo_list4') }),
  ),

  good_title: title(undefined, always),
  good_data: {
    accepts: always,
    // The block may have no entries at all, hence the optional access. `!!` turns a missing entry
    // or a length of 0 into false, which draws nothing, whereas Vue would render the number 0 as
    // text.
    draw: ({ entries: [first], clickLoc }) =>
      !!first?.goods.length && h(FeaturedGoods, { goods: first.goods, clickLoc }),
  },
  hot_title: title(),
  hot_makeup: list(({ entries, clickLoc }, { blocks }) =>
    h(HotMakeupContent, { entries, clickLoc, hasMenu: has(blocks.slice(0, clickLoc), 'hot_title') }),
  ),
  tunhuo_title: title('tunhuo_style'),
  tunhuo_title2: title('tunhuo2_style'),
  tunhuo_data2: list(
    ({ entries, clickLoc }, { blocks, styles }) =>
      has(blocks, 'tunhuo_title2') && h(TunhuoDouble, { entries, clickLoc, style: styles.named('tunhuo_list2') }),
  ),
  flicker_title: title(),
  flicker_data: list(({ first: { goods }, clickLoc }) => goods.length > 0 && h(FlipTwoDim, { goods, clickLoc })),

  category_tab_title: list(),
  category_tab_images: list(),
  category_tab_content: list(({ entries, clickLoc }, { blocks }) =>
    h(CategorySection, {
      entries,
      clickLoc,
      heading: firstEntry(blocks, 'category_tab_title')?.image,
      pictureEntry: firstEntry(blocks, 'category_tab_images'),
    }),
  ),

  cebian_data: list(({ entries, clickLoc }, { styles }) =>
    h(SideRail, { entries, clickLoc, railStyle: styles.sideNav }),
  ),
  ewm_title: title(),
  live_title: { accepts: hasPicture },
  live_content: { accepts: hasPicture },
  back: list(
    ({ clickLoc }, { id, page, blocks }) =>
      !has(blocks, 'category_tab_content') && h(BackButton, { pageId: id, pageTitle: page.title, clickLoc }),
  ),
}

/**
 * The keys looked up here come from the configuration. In a plain object a key such as
 * `constructor` would find an inherited member; the map finds nothing, and the block is left out.
 */
export const blockTable = new Map(Object.entries(rows))
