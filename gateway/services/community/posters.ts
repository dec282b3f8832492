/*
 * Serves share posters: the templates under GET, the other calls under a second request method.
 * Calls on a member's posters first turn the mobile number into the owner, then list, add or
 * change that owner's posters in the model. A poster grows in stages: adding one stores its name,
 * template and look, and later calls append goods one by one or replace them all.
 */
import type { PosterGoods } from '../../../src/common/goods/detailRecords'
import type { TemplateContent } from '../../../src/common/share/posters/long'
import { okData, once, pageOf, Refusal, via, yesOrNo, type Answers, type Shop } from '../../kit'
import {
  addPoster,
  editablePoster,
  posterById,
  postersOf,
  posterTemplates,
  type Poster,
} from '../../model/community/posters'
import { findMember } from '../../model/member/members'
import { timeText } from '../../time'

/**
 * returnCode and object come after the spread, so they win over fields of the same name from
 * okData.
 */
const reply = <Data>(data: Data) => ({ ...okData(data), returnCode: '0', object: null })

/** These calls carry no session: the mobile number names the member. */
function ownerOf(shop: Shop, mobile: string) {
  const member = findMember(shop, mobile)
  // An unknown number ends the call here, before a poster is listed, added or changed.
  if (!member) throw new Refusal('会员不存在')
  return member.mobile
}

/**
 * The fields that both list calls share. Each call adds one of its own: a time, or a number padded
 * to three digits, such as P007 for id 7.
 */
const row = ({ id, name, isEditable }: Poster) => ({
  poster_id: id,
  poster_name: name,
  is_edit: yesOrNo(isEditable),
})

const answers: Answers = {
  ...via('GET', {
    'DEDEDI/api/sharePoster/getSharePosterTmpl': () =>
      reply(
        posterTemplates.map(({ id, title, color, banner, example }) => ({
          id,
          title,
          type: 'special',
          example_img_show: example,
          special_banner_img: banner,
          special_bg_color: color,
        })),
      ),
  }),

  ...via('LumoRequest_LUMOGAPI_php_two', {
    'DEDEDI/api/sharePoster/getPosterList'({ shop, fields }) {
      // The full list is kept beside the page, because totalCount must count the posters on the
      // other pages too.
      const all = postersOf(shop, ownerOf(shop, fields.mobile))
      // Every dash in the time text becomes a slash, so a date 2024-05-01 goes out as 2024/05/01.
      const data = pageOf(all, fields.page, fields.rows).map((poster) => ({
        ...row(poster),
        poster_time: timeText(poster.createdAt).replaceAll('-', '/'),
      }))
      return reply({ data, totalCount: all.length })
    },

    'DEDEDI/api/sharePoster/getMyPosterList': ({ shop, fields }) =>
      reply(
        postersOf(shop, ownerOf(shop, fields.mobile)).map((poster) => ({
          ...row(poster),
          poster_number: `P${poster.id.padStart(3, '0')}`,
        })),
      ),

    'DEDEDI/api/sharePoster/getPosterDetail'({ shop, fields }) {
      const { id, name, templateId, color, banner, link, goods } = posterById(shop, fields.id)
      return reply({
        id,
        poster_name: name,
        tmpl_id: templateId,
        tmpl_content: { special_bg_color: color, special_banner_img: banner },
        jump_link: link,
        poster_list: goods,
      })
    },

    'DEDEDI/api/sharePoster/addSharePoster': once(({ shop, fields }) => {
      // The template's content arrives as JSON text. If it does not parse, this throws before
      // addPoster runs, and nothing is stored.
      const content = JSON.parse(fields.tmplContent) as TemplateContent
      addPoster(shop, {
        name: fields.title,
        owner: ownerOf(shop, fields.mobile),
        templateId: fields.tmplId,
        color: content.special_bg_color,
        banner: content.special_banner_img,
        link: fields.jumpUrl ?? '',
      })
      return reply(null)
    }),

    'DEDEDI/api/sharePoster/addPosterContent': once(({ shop, fields }) => {
      // Pushes straight into the goods of the poster it gets, so the addition lasts only while
      // editablePoster hands out the stored object and not a copy.
      editablePoster(shop, fields.id, ownerOf(shop, fields.mobile)).goods.push(JSON.parse(fields.gather) as PosterGoods)
      return reply(null)
    }),

    'DEDEDI/api/sharePoster/editPoster'({ shop, fields }) {
      const poster = editablePoster(shop, fields.id, ownerOf(shop, fields.mobile))
      // Replaces the whole list, so posterContent must carry the goods that stay as well as the
      // new ones. Parsing comes first: a bad text throws while name and link are still unchanged.
      poster.goods = JSON.parse(fields.posterContent) as PosterGoods[]
      poster.name = fields.title
      // Leaving out jumpUrl clears the link; the old one is not kept.
      poster.link = fields.jumpUrl ?? ''
      return reply(null)
    },
  }),
}

export default answers
