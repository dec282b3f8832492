import type { CouponPackPage, PackCoupon } from '../../src/pages/discountCoupon/packPage'
import { packs, type PackPlan } from '../data/couponPacks'
import type { Call, Shop } from '../kit'
import { activityBasics, type ActivityPages } from '../model/content/activityPages'
import { findBatch, validityOf, type Batch } from '../model/wallet/coupons'
import { onShopClock, timeText } from '../time'

const themes = {
  red: { page: '#FB3737', button: '#B3121F' },
  purple: { page: '#7C1BFF', button: '#4E0DAB' },
}

function describeCoupon(shop: Shop, batch: Batch): PackCoupon {
  const { startsAt, endsAt } = validityOf(batch, shop.now())
  return {
    couponNo: batch.code,
    name: batch.name,
    desc: batch.text,
    useRules: `满${batch.from}元可用`,
    unitMaxMoney: Number(batch.off),
    start: timeText(startsAt),
    end: timeText(endsAt),
    date: [startsAt, endsAt].map((time) => onShopClock(time).format('YYYY.MM.DD')).join('-'),
  }
}

function describeCoupons(shop: Shop, { kind, batches: codes }: PackPlan) {
  const batches = codes.map((code) => findBatch(shop, code)!)
  if (kind === 'single') return { coupon_info: { receiveLevel: batches[0]!.levels?.join(',') ?? '' } }
  const describe = (batch: Batch) => describeCoupon(shop, batch)
  return {
    coupon_new_infos: batches.filter((batch) => batch.kind !== 'legacy').map(describe),
    coupon_infos: batches.filter((batch) => batch.kind === 'legacy').map(describe),
  }
}

function describePack(call: Pick<Call, 'shop' | 'origin'>, plan: PackPlan): CouponPackPage {
  const theme = plan.kind === 'single' ? 'purple' : 'red'
  const { page, button } = themes[theme]
  const picture = (name: string) => `${call.origin}/pic/couponPack/${name}.webp`
  return {
    ...activityBasics(call, plan.title, plan.days),
    ...describeCoupons(call.shop, plan),
    coupon_type: plan.kind === 'all' ? '2' : '1',
    take_before_bg: picture(`${theme}-before`),
    take_after_bg: picture(`${theme}-after`),
    take_before_button_bg: picture('claim'),
    take_after_button_bg: picture('view'),
    page_style: `.go_index {\n  background: ${button};\n}\nbody {\n  background-color: ${page};\n}\n.state {\n  color: #FFF6DC;\n}`,
    back_url: '',
  }
}

const pages: ActivityPages = {}
for (const [alias, plan] of Object.entries(packs)) pages[alias] = (call) => describePack(call, plan)

export default pages
