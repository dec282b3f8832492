/*
 * Gathers the page functions of a folder into one map while the module loads, then answers a page
 * call by running the function under the asked alias.
 */
import { ok, Refusal, via, type Answers } from '../../kit'
import type { ActivityPages } from '../../model/content/activityPages'

const pages = new Map<string, ActivityPages[string]>()
const families = import.meta.glob<ActivityPages>('../../activityPages/*.ts', { eager: true, import: 'default' })
for (const [file, family] of Object.entries(families)) {
  for (const [alias, describe] of Object.entries(family)) {
    // Aliases are shared by all the files; without this check a later file would silently replace
    // an earlier page.
    if (pages.has(alias)) throw new Error(`${file} has the page "${alias}", which another file has already`)
    pages.set(alias, describe)
  }
}

const answers: Answers = via(['LumoRequest', 'GET'], {
  'RODUvo/yx/api/page/getActivityData'(call) {
    const describe = pages.get(call.fields.alias)
    if (!describe) throw new Refusal('活动不存在')
    return ok({ data: describe(call) })
  },
})

export default answers
