import { ok, type Answers } from '../../kit'
import { eventLog } from '../../model/system/eventLog'

const answers: Answers = {
  /** Every search field except the size must match. */
  'ES/userinfo/search'({ shop, fields }) {
    const { pageSize = fields.pageSize, ...wanted }: Record<string, unknown> = JSON.parse(fields.searchStr)
    const start = Number(fields.pageStart)
    const found = eventLog(shop)
      .filter((event) => Object.entries(wanted).every(([name, value]) => event[name] === value))
      .toReversed()
      .slice(start, start + Number(pageSize))
    return ok(JSON.stringify({ hits: { hits: found.map((event) => ({ _source: event })) } }))
  },
  // Only acknowledged: the stand-in's recommendations don't learn.
  'ESHK/api/services/airec/productExposure': () => ok(null),
}

export default answers
