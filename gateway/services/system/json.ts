import { Refusal, via } from '../../kit'
import { availableGoods } from '../../model/goods/goods'
import { eventLog } from '../../model/system/eventLog'
import { shortLinks } from '../../model/system/served'
import { DAY, timeText } from '../../time'

const found = <Data>(data: Data) => ({ code: 200, message: '', data })

const answers = via('jsonRequest', {
  // Every member has a guide in enterprise WeChat, so that this gate never blocks the demo.
  'ESHK/api/services/check/hasQyGuide': ({ shop }) =>
    found({
      HAS_QY_GUIDE: true,
      qy_guide_num: 1,
      last_create_time: timeText(shop.now() - 10 * DAY),
      has_qw_chat_group: true,
      qw_chat_group: [{ chat_id: 'wr-helan-1' }],
    }),
  'ESHK/api/services/scrm/userHasWeCom': () => found({ type_we_com: '1' }),
  // The premium demo member has not added the contact, so that the member centre offers it.
  'ESHK/api/services/scrm/existWeCom': ({ fields }) => found({ has_wechat: fields.member_id === 'M-2' ? 0 : 1 }),

  'ESHK/api/services/user/hotGoods': ({ shop, fields }) =>
    found(
      availableGoods(shop)
        .sort((first, second) => second.sales.week - first.sales.week)
        .slice(0, Number(fields.limit))
        .map(({ code }) => code),
    ),
  'ESHK/api/services/user/activeUserLogList'({ shop, fields }) {
    const seen = eventLog(shop)
      .filter(({ userId, actionName }) => userId === fields.member_id && actionName === fields.actionName)
      .map((event) => String(event[fields.field_name] ?? ''))
      .toReversed()
    return found([...new Set(seen)].filter(Boolean).map((title) => ({ title })))
  },

  'ESHK/api/services/generate/slink'({ shop, fields, origin }) {
    // Anything else would show a foreign page under the shop's name: the client trusts short links.
    if (!fields.url.startsWith(`${origin}/h5/`)) throw new Refusal('只能生成本商城页面的短链接')
    const id = (shortLinks(shop).size + 1).toString(36).padStart(4, '0')
    shortLinks(shop).set(id, fields.url)
    return found({ short_link: `${origin}/h5/s/${id}` })
  },
})

export default answers
