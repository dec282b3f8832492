/*
 * Answers the calls a client makes around its start: the shop's clock, the settings with the
 * ranked categories, and the logging of user events.
 */
import { allCategories } from '../../data/categories'
import { ok, via, type Answers } from '../../kit'
import { eventLog } from '../../model/system/eventLog'

/** Categories with a list of best sellers. */
const ranked = allCategories.filter(({ children }) => !children.length)

const answers: Answers = {
  'SNSTC/sns/timestamp': ({ shop }) => ({ ...ok(null), data: shop.now() }),
  'ES/userinfo/insert'({ shop, fields }) {
    // The JSON is spread last, so a `time` inside it replaces the shop's clock. Malformed JSON
    // throws before anything is pushed.
    eventLog(shop).push({ time: shop.now(), ...JSON.parse(fields.jsonStr) })
    return ok(null)
  },

  ...via('GET', {
    'RODUvo/yx/index.php/api/system/appStart': () => ({
      ...ok(null),
      application: { pop_window_img: '', pop_window_url: '' },
      cash_back_fee_rate_conf: { cash_back_fee_rate: '0.06' },
      categoryList: Object.fromEntries(ranked.map(({ id, name }) => [id, { styleType: 1, categoryName: name }])),
      originPriceShow: 1,
      app_ios_version_conf: { to_android_audit_version: '' },
    }),
  }),
}

export default answers
