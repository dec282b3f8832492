import { ok, Refusal, slice, type Answers } from '../../kit'
import { contentPages, titleMenu as entries } from '../../model/content/content'

/** The home tab's title menu; a test may change it, for example to show another content page first. */
export const titleMenu = slice(() => structuredClone(entries))

const answers: Answers = {
  'DEDEDI/api/cms/getNewTitles': ({ shop }) => ({ ...ok(null), navs: titleMenu(shop) }),
  'DEDEDI/api/cms/index'({ shop, fields, origin }) {
    const page = contentPages[fields.id]
    if (!page) throw new Refusal('页面不存在')
    return { returnCode: '0', message: '', object: null, page_title: page.title, data: page.floors({ shop, origin }) }
  },
}

export default answers
